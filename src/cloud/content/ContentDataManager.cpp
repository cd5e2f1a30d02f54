#include "cloud/content/ContentDataManager.h"
