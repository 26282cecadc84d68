/*
 * Gives read access to the item's state and renews its registration, unregistering it first.
 */
namespace WordSort;

public partial class RedDotItem
{
    public List<RedDotType> GetRedDotTypes() => redDotTypes;
    public bool GetIsInit() => m_isInit;

    public void ReRegisterRedDot()
    {
        RedDotManager.Instance.Unregister(this);
        RedDotManager.Instance.Register(redDotTypes, this);
    }
}
