/*
 * Passes the address, token and device ID to the one shared client as callbacks, so they are
 * looked up when called, not when this module loads.
 */
import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { metaStorage } from "@/foundation/storage/meta.instance";
import { authService } from "../auth/auth.instance";
import { createFernholtRtm } from "./fernholt-rtm";

export const fernholtRtm = singleton(() =>
  createFernholtRtm({
    getUrl: () => getConfig().websockets.fernholt,
    getAccessToken: () => authService().getAccessToken(),
    getDeviceId: () => metaStorage().getFernholtDeviceId(),
  }),
);
