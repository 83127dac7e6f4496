/*
 * Instance is null, so callers must test it before use.
 */
namespace Fieldora;

public partial class FBManager : Behaviour
{
    public static FBManager? Instance => null;
}
