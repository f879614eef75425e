import { getConfig } from "@/foundation/config/config.instance";
import { setQuery } from "@/foundation/query/cache-writes";
import { createListQuery } from "@/foundation/query/resource";
import { facebookLoginStateQuery } from "./auth.initialize";
import { facebookKeys } from "./facebook.keys";
import type { Fanpage } from "./facebook.types";
import { facebookSdk, unwrapSdk } from "./facebook-sdk.instance";
import { FacebookSDKError } from "./facebook-sdk-error";

/** The first 250 pages that the Messenger login may manage. */
export const fanpagesQuery = createListQuery<Fanpage>({
  key: facebookKeys.fanpages,
  async fetch() {
    const login = await facebookLoginStateQuery.ensure(getConfig().omnichannels.facebookMessengerMetaAppId);
    if (!login.isInitialized) {
      const message = "Could not fetch fanpages data - Facebook SDK is not initialized";
      throw new FacebookSDKError("SDKNotInitialized", { message });
    }
    // Left to itself, the SDK would send WhatsApp's token after a visit to that channel.
    const params = { limit: "250", access_token: login.token };
    return (await unwrapSdk(facebookSdk().api<{ data: Fanpage[] }>({ path: "/me/accounts", params }))).data;
  },
  getId: ({ id }) => id,
  setEntity: (id, page) => setQuery(facebookKeys.fanpage(id), page),
  freshness: "minute",
});
