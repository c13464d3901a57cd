namespace Petalwheel.Events;

// How the player's outfit comes onto the podium: its picture goes to the picture service, and then the server hears of it.
public sealed partial class TournamentActivityLogic
{
    /// <summary>The player has chosen an outfit. It is shown here at once, and to the others as soon as the server has it.</summary>
    public void ShowOutfit(PlayPlayerData outfit, byte[] picture)
    {
        UpdateSeltDressupData(outfit);
        UpdateLocalTopThreeMyPlayData(MyRank);
        UpLoad(outfit, picture, CheckReUpLoadDressupData);
    }

    /// <summary>Sends the chosen outfit again when the server shows another one: it has missed it, or a new season has begun since.</summary>
    public void CheckReUpLoadDressupData()
    {
        if (!isNewestDressDataMatchToServer && GetSeltDressupData() is [{ imageName: { } name } outfit, ..])
            ReUpLoadTextureDressupData(name, outfit);
    }

    void ReUpLoadTextureDressupData(string name, PlayPlayerData outfit) => OutfitPictures.LoadImage(name, picture =>
    {
        if (picture is not null)
            UpLoad(outfit, picture, static () => { });
    });

    void UpLoad(PlayPlayerData outfit, byte[] picture, Action failed) => OutfitPictures.Send(outfit.imageName!, picture, isTaken =>
    {
        if (isTaken)
            UpLoadThreePlayerDatas(FieldCodec.Write(outfit), Hear);
        else
            failed();

        void Hear(bool isShown)
        {
            isNewestDressDataMatchToServer |= isShown;
            if (!isShown)
                failed();
        }
    });
}
