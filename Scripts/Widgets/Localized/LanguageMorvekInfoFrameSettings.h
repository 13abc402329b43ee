/*
 * Pairs a language code with a splitter length and offers both read-only through an interface, so
 * readers need not know the concrete record.
 */
#pragma once

#include "Engine/Core/Type.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// Where an information frame is divided in one language.
class ILanguageMorvekInfoFrameSettings {
public:
    // Virtual, so a record can be deleted through the interface.
    virtual ~ILanguageMorvekInfoFrameSettings() = default;
    virtual const std::string& LanguageCode() const = 0; // "ja", "en" or "zhtw"
    virtual float SplitterLength() const = 0;
};

class LanguageMorvekInfoFrameSettings final : public ILanguageMorvekInfoFrameSettings {
public:
    LanguageMorvekInfoFrameSettings() = default;
    // Leaves the splitter length at 0; FromRectComponent sets both values.
    explicit LanguageMorvekInfoFrameSettings(std::string inLanguageCode) : m_languageCode(std::move(inLanguageCode)) { }
    static LanguageMorvekInfoFrameSettings FromRectComponent(std::string inLanguageCode, float inSplitterLength)
    {
        LanguageMorvekInfoFrameSettings row(std::move(inLanguageCode));
        row.m_splitterLength = inSplitterLength;
        return row;
    }

    // The reference points into the record and is valid only as long as the record lives.
    const std::string& LanguageCode() const override { return m_languageCode; }
    float SplitterLength() const override { return m_splitterLength; }

    RECORD(LanguageMorvekInfoFrameSettings, m_languageCode, m_splitterLength)

private:
    std::string m_languageCode;
    float m_splitterLength = 0;
};

}
