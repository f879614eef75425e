/*
 * Fills the query caches before a Meta channel's page is shown. The steps run in sequence, so a
 * rejected one fails the loader and the later ones don't start. Without a client id it loads
 * nothing. The result is null because the data is read from the queries, not from the loader.
 */
import { ensureInstalledApplications } from "@/services/applications/applications.list-installed";
import {
  getIntegratedChatChannelClientId,
  getIntegratedChatChannelProviderId,
} from "@/services/configuration/properties/integrated-chat-channel";
import { licensePropertiesQuery } from "@/services/configuration/properties/properties.list-license";
import { facebookLoginStateQuery } from "@/services/facebook/auth.initialize";
import type { MetaChannel } from "@/services/facebook/use-facebook-auth";

/** The route loader of a channel that is set up through a Facebook login. */
export async function loadMetaChannel(channel: MetaChannel): Promise<null> {
  const namespace = getIntegratedChatChannelClientId(channel);
  if (!namespace) return null;
  await licensePropertiesQuery.ensure({ namespace });
  await ensureInstalledApplications();
  await facebookLoginStateQuery.ensure(getIntegratedChatChannelProviderId(channel));
  return null;
}
