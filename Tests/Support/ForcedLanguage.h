#pragma once

// What "./play --pictures --language" puts in the place of every journey's own language; empty without it.
inline std::string ForcedLanguage()
{
    const char* const language = std::getenv("JOURNEY_LANGUAGE");
    return language ? language : "";
}
