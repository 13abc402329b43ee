#pragma once

#include "Engine/Core/Counted.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// A named set of terms of one language. It never changes; its texts live as long as it does.
class ITermSource : public Counted {
public:
    virtual const std::string& Name() const = 0;
    virtual const std::string& LanguageName() const = 0;
    virtual int TermCount() const = 0;
    virtual std::vector<std::string> GetLocalizeKeys() const = 0;
    virtual const std::string& GetTerm(std::string_view inLocalizeKey) const = 0; // empty when there is none
    virtual std::vector<std::string> GetTerms(std::span<const std::string> inLocalizeKeys) const = 0;
    virtual std::vector<std::string> GetTermsForCategory(std::string_view inCategoryName) const = 0;
    virtual bool HasTerm(std::string_view inLocalizeKey) const = 0;
    virtual const std::string* TryGetTerm(std::string_view inLocalizeKey) const = 0; // none when there is none
};

}
