import { configService } from "@/foundation/config/config.instance";
import { desktopBridge } from "@/foundation/desktop/desktop-bridge.instance";
import { createEntityQuery } from "@/foundation/query/resource";
import { facebookKeys } from "./facebook.keys";
import type { FacebookLoginResponse, FacebookLoginState } from "./facebook.types";
import { facebookSdk, unwrapSdk } from "./facebook-sdk.instance";

export const toLoginState = ({ status, authResponse }: FacebookLoginResponse): FacebookLoginState => ({
  status,
  token: authResponse?.accessToken ?? null,
  isInitialized: true,
});

/** By Meta app id. Reading it loads and initializes the SDK. */
export const facebookLoginStateQuery = createEntityQuery<FacebookLoginState>({
  getKey: facebookKeys.loginState,
  async fetch(appId) {
    // The SDK needs a web origin, so the desktop application logs in through the system browser.
    if (desktopBridge().isEnabled()) return toLoginState({ status: "unknown", authResponse: null });
    await unwrapSdk(facebookSdk().initialize({ appId, debug: configService().environment === "labs" }));
    return toLoginState(await unwrapSdk(facebookSdk().getLoginStatus(appId)));
  },
  freshness: "fixed",
});
