/*
 * Gives five marker components their VIEW entries, none of which lists a field.
 */
#include "Scripts/System/Storage/ImagePreviews.h"

namespace Morvek {

VIEW(EnemyCommonBytesImagePreview)
VIEW(SwordAlbumBytesImagePreview)
VIEW(SwordAssetPreview)
VIEW(SwordBattleBytesImagePreview)
VIEW(SwordCommonBytesImagePreview)

}
