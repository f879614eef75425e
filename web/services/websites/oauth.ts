import { getConfig } from "@/foundation/config/config.instance";
import { unwrap } from "@/foundation/http/api-client";
import { leaveForConsent } from "@/foundation/links/leave-for-consent";
import { toShareableLink } from "@/foundation/links/normalize-url";
import { externalAccountsClient } from "../store-orders/external-accounts.instance";
import { OAUTH_PATH, OAUTH_REGION, type OauthProvider } from "./oauth.constants";

interface OauthStart {
  platform: OauthProvider;
  /** Absent for a store that migrates, which is known by its host name. */
  websiteUuid?: string;
  hostname?: string;
  /** Replaces the store's connection from the legacy live-chat product. */
  isMigrated?: boolean;
  /**
   * The application's page that the consent returns to, with `uuid` and, after a failure, `error`. A store that has
   * migrated comes back with `external_account_id`.
   */
  returnPath: string;
}

/** Opens the platform's consent page. A state is good for one start only, so each start fetches its own. */
export async function initOauth({
  platform,
  websiteUuid,
  hostname,
  isMigrated,
  returnPath,
}: OauthStart): Promise<void> {
  const { state } = await unwrap(externalAccountsClient().getOauthState());
  if (!state) throw new Error("Missing OAuth state");
  const query = new URLSearchParams({
    state,
    region: OAUTH_REGION,
    redirect_uri: toShareableLink(returnPath),
    ...(websiteUuid && { website_uuid: websiteUuid }),
    ...(hostname && { hostname }),
    ...(isMigrated && { is_migrated: "true" }),
  });
  leaveForConsent(`${getConfig().api.ruxo}${OAUTH_PATH}/${platform}?${query}`);
}
