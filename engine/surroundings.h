#pragma once

// Tells Qt what it would otherwise look for in vain on some machines, and complain of. Goes before the
// application.
void SettleSurroundings();

// After a feast of pictures: the memory that they took goes back to the machine.
void GiveBackMemory();
