/*
 * Reads the whole file and parses it with the header mode from the parameters.
 */
#include "Scripts/Base/Localization/Sources/TermSourceImporterFile.h"

#include "Engine/Storage/Files.h"

namespace Morvek {

Task<Shared<ITermSource>> TermSourceImporterFile::loadTermSource()
{
    co_return parse(Files::ReadText(Parameters().resource_path), Parameters().header_mode);
}

}
