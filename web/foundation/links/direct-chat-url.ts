import { getConfig } from "../config/config.instance";

/** The hosted page on which customers chat with an organization without visiting its website. */
export const createDirectChatUrl = (organizationId: string): string =>
  `${getConfig().misc.directChatBaseUrl.replace(/\/$/, "")}/${organizationId}`;
