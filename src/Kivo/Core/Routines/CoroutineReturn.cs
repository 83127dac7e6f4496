namespace Kivo;

/// <summary>Yielded inside a <see cref="CoroutineExt"/> to hold it until the work is finished or cancelled.</summary>
public class CoroutineReturn
{
    public virtual bool finished { get; set; }

    public virtual bool cancel { get; set; }
}
