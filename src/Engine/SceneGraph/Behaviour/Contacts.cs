/*
 * Passes contact events on to overridable methods, which do nothing by default. Report picks the
 * method by kind and logs an exception rather than letting it reach the caller. Begin and Stay
 * hand over the whole contact, the trigger kinds only its collider.
 */
namespace Engine;

public abstract partial class Behaviour
{
    internal void Report(ContactKind kind, Contact contact)
    {
        try
        {
            // A kind without a case is dropped without a log entry, so a new one needs both a case
            // and a method.
            switch (kind)
            {
                case ContactKind.Begin:
                    OnContactBegin(contact);
                    break;
                case ContactKind.Stay:
                    OnContactStay(contact);
                    break;
                case ContactKind.TriggerEnter:
                    OnTriggerEnter(contact.Collider);
                    break;
                case ContactKind.TriggerStay:
                    OnTriggerStay(contact.Collider);
                    break;
                case ContactKind.TriggerExit:
                    OnTriggerExit(contact.Collider);
                    break;
            }
        }
        catch (Exception error)
        {
            Log.Exception(error, this);
        }
    }

    protected virtual void OnContactBegin(Contact contact)
    {
    }

    protected virtual void OnContactStay(Contact contact)
    {
    }

    protected virtual void OnTriggerEnter(Collider other)
    {
    }

    protected virtual void OnTriggerStay(Collider other)
    {
    }

    protected virtual void OnTriggerExit(Collider other)
    {
    }
}
