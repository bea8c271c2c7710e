#pragma once

namespace engine {
class Node;
}

// The oldest message of the loudspeaker that nobody has seen drops down as a
// banner. Screens call this every few seconds.
void showLoudspeakerMessage();

// All that wait, one every five seconds, for as long as the screen is shown.
void showLoudspeakerMessages(engine::Node& screen);
