#include "Engine/Storage/Files.h"
#include "Tools/Pack/LooseFiles.h"
#include "Tools/Pack/Recipes.h"

// Pictures that the server names in its replies, such as banners: handed out one by one, in no bundle.
namespace Pack {

void PackPictures(const Workplace& inPlace)
{
    const Cache cache = Cache::Shared();
    for (const auto& entry : std::filesystem::recursive_directory_iterator(inPlace.At("Pictures"))) {
        if (entry.is_directory())
            continue;
        std::filesystem::path made = inPlace.Static() / entry.path().lexically_relative(inPlace.content);
        WriteIfChanged(made.replace_extension(".png"), Engine::Files::Read(Draw(entry.path(), cache).png));
    }
}

}
