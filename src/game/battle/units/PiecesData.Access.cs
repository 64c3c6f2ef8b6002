/*
 * Keeps ammunition set through the property at zero or above.
 */
namespace Sandtable.Game;

public sealed partial class PiecesData
{
    public int CurBullet { get => m_curBullet; set => m_curBullet = Math.Max(value, 0); }
}
