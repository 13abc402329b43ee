/*
 * Reads the file at resource_path and parses it in one go, without awaiting anything.
 */
#include "Scripts/Common/Localization/TermSourceImporterFile.h"

#include "Engine/Storage/Files.h"

namespace Morvek {

Task<Shared<ITermSource>> TermSourceImporterFile::Load(TermSourceImportParameters inParameters)
{
    co_return parse(Files::ReadText(inParameters.resource_path), inParameters);
}

}
