namespace Petalwheel.Story;

/// <summary>Something that takes its time to appear. A tap completes it before it leads on.</summary>
public interface IDilatoryOp
{
    bool isComplete { get; }

    void forceComplete();
}
