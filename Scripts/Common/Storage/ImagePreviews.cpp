/*
 * Declares five views by class name alone, with no members listed.
 */
#include "Scripts/Common/Storage/ImagePreviews.h"

namespace Morvek {

VIEW(EnemyCommonBytesImagePreview)
VIEW(SwordAlbumBytesImagePreview)
VIEW(SwordAssetPreview)
VIEW(SwordBattleBytesImagePreview)
VIEW(SwordCommonBytesImagePreview)

}
