import { getConfig } from "@/foundation/config/config.instance";
import { unwrap } from "@/foundation/http/api-client";
import { leaveForConsent } from "@/foundation/links/leave-for-consent";
import { toShareableLink } from "@/foundation/links/normalize-url";
import { externalAccountsClient } from "../store-orders/external-accounts.instance";
import { OAUTH_PATH, OAUTH_REGION, type OauthProvider } from "./oauth.constants";

interface OauthStart {
  platform: OauthProvider;
  websiteUuid: string;
  hostname?: string;
  /** The application's page that the consent returns to, with `uuid` and, after a failure, `error`. */
  returnPath: string;
}

/** Opens the platform's consent page. A state is good for one start only, so each start fetches its own. */
export async function initOauth({ platform, websiteUuid, hostname, returnPath }: OauthStart): Promise<void> {
  const { state } = await unwrap(externalAccountsClient().getOauthState());
  if (!state) throw new Error("Missing OAuth state");
  const query = new URLSearchParams({
    state,
    region: OAUTH_REGION,
    website_uuid: websiteUuid,
    redirect_uri: toShareableLink(returnPath),
    ...(hostname && { hostname }),
  });
  leaveForConsent(`${getConfig().api.ruxo}${OAUTH_PATH}/${platform}?${query}`);
}
