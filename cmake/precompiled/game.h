// For those that also speak with the servers.
#include "ClientGameServer/DouDiZhu.pb.h"
#include "ClientGameServer/LaiZiDouDiZhu.pb.h"
#include "ClientGameServer/ZavaRuDouDiZhu.pb.h"
#include "ClientGameServer/clientgameserver.pb.h"
#include "ClientLoginServer/clientloginserver.pb.h"
#include "engine.h"
#include "packet.pb.h"
