import { getConfig } from "../config/config.instance";
import { joinUrl } from "../http/join-url";

export const DeveloperArticle = {
  PERSONAL_ACCESS_TOKENS: "docs/authorization/personal-access-tokens",
  OAUTH_CLIENTS: "docs/authorization/oauth-clients",
} as const;

/** The URL of a page in the public developer documentation. */
export const developerDocsUrl = (path = ""): string => joinUrl(path, getConfig().developers.documentation);
