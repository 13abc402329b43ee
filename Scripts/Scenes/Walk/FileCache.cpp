#include "Scripts/Scenes/Walk/FileCache.h"

#include "Engine/Storage/PersistentFolder.h"

namespace Morvek {

void FileCache::ClearCacheFiles()
{
    std::error_code ignored; // what can't be deleted now is old map, nothing else
    std::filesystem::remove_all(PersistentFolder::Path() / "MapCache", ignored);
}

}
