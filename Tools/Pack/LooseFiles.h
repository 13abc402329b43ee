#pragma once

#include "Tools/Pack/Workplace.h"

namespace Pack {

class Terms;

// What becomes files of its own, in no bundle.
void PackMovies(const Workplace& inPlace);
void PackPictures(const Workplace& inPlace);
void PackTables(const Workplace& inPlace, const Terms& inTerms);
void PackLicences(const Workplace& inPlace); // of fonts, instruments and libraries: a page of the web site

}
