import { getConfig } from "@/foundation/config/config.instance";
import { getClientIdentifier, type NewOAuthClient, type OAuthClient, OAuthClientType } from "./clients.types";

const NAME = "Ruxo Webhook Manager";
const normalize = (name: string) => name.trim().toLowerCase();

/** The client under which the application registers every webhook. It is no client of the user's own. */
export const isWebhookManagerClient = ({ name }: Pick<OAuthClient, "name">): boolean =>
  normalize(name) === normalize(NAME);

export function findWebhookManagerClientId(clients: readonly OAuthClient[]): string | undefined {
  const manager = clients.find(isWebhookManagerClient);
  return manager && getClientIdentifier(manager);
}

export const createWebhookManagerRequest = (): NewOAuthClient => ({
  name: NAME,
  type: OAuthClientType.ServerSideApp,
  redirect_uri: new URL("settings/integrations/api-access/webhooks", getConfig().web.zideVaz).href,
});
