#pragma once

// The oldest message of the loudspeaker that nobody has seen drops down as a
// banner. Screens call this every few seconds.
void showLoudspeakerMessage();
