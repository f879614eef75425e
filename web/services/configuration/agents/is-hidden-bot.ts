import { getConfig } from "@/foundation/config/config.instance";
import type { BotAgent } from "../configuration.types";
import { ClientType, getClientId } from "../properties/client-types";

const { WHATSAPP, FACEBOOK_MESSENGER, SMS, INSTAGRAM, TELEGRAM } = ClientType;

/** The bots that channel integrations and workflows write through. They join teams, but no team screen shows them. */
export function isHiddenBot({ owner_client_id: owner }: Partial<Pick<BotAgent, "owner_client_id">>): boolean {
  if (!owner) return false;
  const isChannelBot = [WHATSAPP, FACEBOOK_MESSENGER, SMS, INSTAGRAM, TELEGRAM].some(
    (type) => getClientId(type) === owner,
  );
  return isChannelBot || owner === getConfig().internalBots.workflowsClientId;
}
