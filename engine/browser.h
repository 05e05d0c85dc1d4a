#pragma once
#include <QString>

// Opens an address outside the app: web pages and the store's own pages, nothing else. False: refused.
bool OpenInBrowser(const QString& address);
