#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Localization/Sources/ITermSource.h"
#include "Scripts/Base/Localization/Sources/LocalizeCSVUtil.h"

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
    void Setup(TermSourceImportParameters inParams) { m_parameters = std::move(inParams); }
    const TermSourceImportParameters& Parameters() const { return m_parameters; }

    // Fails when the file can't be had or has no column for the language.
    Task<Shared<ITermSource>> Load();
    bool IsDone() const { return m_loadedTermSource != nullptr; }
    const Shared<ITermSource>& LoadedTermSource() const { return m_loadedTermSource; } // none before it is done

protected:
    virtual Task<Shared<ITermSource>> loadTermSource() = 0;
    Shared<ITermSource> parse(std::string_view inText, CsvHeaderMode inHeaderMode) const;

private:
    TermSourceImportParameters m_parameters;
    Shared<ITermSource> m_loadedTermSource;
};

}
