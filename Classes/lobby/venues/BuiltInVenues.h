#pragma once

// Sees to it that the lobby has venues to show, whatever the web service said
// last: those kept from an earlier answer, else the program's own. One of them
// always plays offline.
void keepVenues();
