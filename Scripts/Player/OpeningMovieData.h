/*
 * Identifies an opening movie by two numbers and holds the pieces of its path.
 */
#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

// A movie that plays before the title.
struct OpeningMovieData {
    static constexpr const char* SP_VIDEO_DIRECTORY_PATH = "Movies";
    static constexpr const char* WEBGL_VIDEO_DIRECTORY_PATH = "##/Movies/Opening";
    // Each number is padded to two digits: 1 and 2 give movie_01_02.
    static constexpr const char* MOVIE_FILE_NAME = "movie_{:02}_{:02}";
    static constexpr const char* VIDEO_FILE_EXTENSION = ".mp4";

    std::string MovieFilePath() const; // System/Storage/OpeningMovieData.cpp

    int Type = 0;
    int No = 0;
};

}
