#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Common/Localization/ITermSource.h"
#include "Scripts/Common/Localization/LocalizeCSVUtil.h"

namespace Morvek {

enum class TermSourceImportType { File = 2, URL = 3 };

struct TermSourceImportParameters {
    TermSourceImportType import_type = TermSourceImportType::File;
    std::string master_name; // the source is named after it
    std::string language_name;
    std::string resource_path; // a file's path or an address
    CsvHeaderMode header_mode = CsvHeaderMode::NoHeader;
};

// Reads a term file at run time. Made anew for each import.
class TermSourceCsvImporterBase : public Counted {
public:
    // Fails when the file can't be had or has no column for the language.
    virtual Task<Shared<ITermSource>> Load(TermSourceImportParameters inParameters) = 0;

protected:
    static Shared<ITermSource> parse(std::string_view inText, const TermSourceImportParameters& inParameters);
};

}
