#pragma once
#include "gameserver/lines.h"

// The lines on which users write to channels and to each other:
//
//   {"subscribe": ["tolmGroup"]}, {"unsubscribe": […]}
//   {"publish": "tolmGroup", "text": "…"}          to all who subscribe the channel, and back to the sender
//   {"to": "17", "text": "…"}                      to one user, and back to the sender
//   {"sender": "12", "text": "…", "channel": "tolmGroup"}, or "to": "17" in place of the channel
//   {"taken": true}, {"refused": "…"}              answers each text, in their order
//
// A text is kept before it is passed on, so that no history lacks it, and passed on as it is kept. Who lost
// the line before his text was answered says it again: it is kept once.
void AddChatLine(Lines& lines);
