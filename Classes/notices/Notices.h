#pragma once

// Lets other screens open what this part of the program shows, by name:
// "CInformLayerJV", the centre of activities, and "CActivityImage", the picture
// of the activity whose id is the argument.
void provideNotices();
