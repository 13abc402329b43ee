/*
 * Makes strings that change when the program, or what decides how it reads views, changes. The
 * narrower stamp hashes the types registered in the running program together with the path, size
 * and time of source files. It falls back to the program's own stamp when a source file that
 * counts is not older than the program.
 */
#include "Tools/Pack/Stamps.h"

#include "Engine/Animation/AnimatedProperty.h"
#include "Engine/Crypto/Digest.h"
#include "Engine/Scenes/ComponentType.h"
#include "Engine/Storage/Files.h"

namespace Pack {

using std::filesystem::path;

namespace {

path program() { return std::filesystem::read_symlink("/proc/self/exe"); }

std::string stampOf(const path& inFile)
{
    // Size and time stand for the contents, which are not read.
    return Engine::Format("{} {} {}\n", inFile.native(), std::filesystem::file_size(inFile),
                          std::filesystem::last_write_time(inFile).time_since_epoch().count());
}

// What the game's .cpp files register. Where a class is declared tells the rest: the types of its fields, and what it
// derives from.
std::string registrations()
{
    std::string all;
    for (const Engine::ComponentType* type : Engine::ComponentType::All()) {
        all += Engine::Format("{} {}\n", type->name, type->parent ? type->parent->name : "");
        for (const Engine::Field& field : type->fields.fields)
            all += Engine::Format(" {} {}\n", field.name, int(field.type().kind));
        for (const Engine::Method& method : type->methods)
            all += Engine::Format(" {}()\n", method.name);
    }
    for (const std::string_view name : Engine::AnimatedProperty::Names())
        all.append(name) += '\n';
    return all;
}

bool declaresTypes(const path& inFile)
{
    // A .cpp file is searched for the macro that registers a component; one without it doesn't
    // touch the stamp.
    return inFile.extension() == ".h" || Engine::Files::ReadText(inFile).contains("COMPONENT(");
}

}

std::string StampOfProgram() { return stampOf(program()); }

std::string StampOfViewReader()
{
    // The program lies two folders below the project: project/a/b/program gives project.
    const path project = program().parent_path().parent_path().parent_path();
    const auto built = std::filesystem::last_write_time(program());
    std::string all = registrations();
    for (const std::string_view folder : {"Engine", "Scripts", "Tools/Pack"}) {
        for (const auto& entry : std::filesystem::recursive_directory_iterator(project / folder)) {
            if (!entry.is_regular_file() || (folder == "Scripts" && !declaresTypes(entry.path())))
                continue;
            // The registrations come from the running program and wouldn't match the newer text,
            // so the two must not be mixed in one stamp.
            if (entry.last_write_time() >= built) // it is not in this program yet
                return StampOfProgram();
            all += stampOf(entry.path());
        }
    }
    return Engine::Sha256::HexOf(Engine::AsBytes(all));
}

}
