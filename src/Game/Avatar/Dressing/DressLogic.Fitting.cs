namespace Petalwheel.Avatar;

// Trying on. It changes a figure and what is in the cart, never the save.
public sealed partial class DressLogic
{
    /// <summary>What the figure that was dressed last wears without the player owning it.</summary>
    public AvatarShoppingCart? ShoppingCart { get; set; }

    /// <summary>Puts something on that can be bought afterwards.</summary>
    public void ChangeAvatar(Actor actor, int id)
    {
        if (ShoppingCart?.ShoppingCartOwnerActor != actor)
            ShoppingCart = new AvatarShoppingCart(this, actor);

        PutOn(actor, id);
        ShoppingCart.SetDirty();
    }

    /// <summary>Puts something on only to be seen. A suit takes everything else off.</summary>
    public void PutOn(Actor actor, int id)
    {
        if (Table.Dress.Get(id) is null)
        {
            DebugUtil.LogError("dress is null " + id);
            return;
        }

        if (UserSuitDict.ContainsKey(id))
        {
            PutOffAllAvatar(actor);
            actor.ActorAvatarSystem.ChangeAvatarBatch(GetAvatarDataListBySuitID(id)!, false);
        }
        else
        {
            actor.ActorAvatarSystem.ChangeAvatar(id, true);
        }
    }

    /// <summary>What is worn by default comes back in its place. A suit goes piece by piece.</summary>
    public void RemoveAvatar(Actor actor, int id)
    {
        if (Table.Dress.Get(id) is not { } dress)
            return;

        if (UserSuitDict.ContainsKey(id))
        {
            Array.ForEach(dress.ChildId, piece => RemoveAvatar(actor, piece));
            return;
        }

        if (DefaultAvatarPartDict.TryGetValue(PartOf(dress), out var usual))
            actor.ActorAvatarSystem.ChangeAvatar(usual.Id, true);
        else
            actor.ActorAvatarSystem.RemoveAvatar(PartOf(dress));

        ShoppingCart?.SetDirty();
    }

    public void PutOffAllAvatar(Actor actor)
    {
        WearAll(actor, DefaultPieces);
        ShoppingCart?.SetDirty();
    }

    public bool IsUsingAvatar(Actor actor, int id) => actor.ActorAvatarSystem.IsExistAvatar(id);

    public void DestroyAvatarParts(Actor actor)
    {
        actor.ActorAvatarSystem.DestroyAvatarSystem();
        if (ShoppingCart?.ShoppingCartOwnerActor == actor)
            ShoppingCart.Clear();
    }

    public List<AvatarData>? GetAvatarDataListBySuitID(int suitId)
    {
        if (Table.Dress.Get(suitId) is { } suit)
            return Data(suit.ChildId);

        DebugUtil.LogError("找不到套装：{0}", suitId);
        return null;
    }
}
