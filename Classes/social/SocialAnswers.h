#pragma once

class NetworkMsgReceiver;

// The rows of the receiver's table that feed the friend store and the
// conversations. Every login asks for some of them, so they are added at the
// start of the program.
void addSocialAnswers(NetworkMsgReceiver& receiver);
