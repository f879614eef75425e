/*
 * Builds the addresses of the integration settings from a chain of constants, each extending its
 * parent, so that changing one moves all the pages below it.
 */
import { pathSegment } from "../http/join-url";
import { AppPaths } from "./location-paths";

const INTEGRATIONS = `${AppPaths.settings.base}/integrations`;
const BASE = `${INTEGRATIONS}/api-access`;
const WEBHOOKS = `${BASE}/webhooks`;
const PERSONAL_ACCESS_TOKENS = `${BASE}/personal-access-tokens`;
const OAUTH_CLIENTS = `${BASE}/oauth-clients`;

/**
 * These pages lie beside `api-access`, not below it.
 */
export const IntegrationsPaths = {
  DIRECTORY: `${INTEGRATIONS}/directory`,
  MCP: `${INTEGRATIONS}/mcp`,
  API_USAGE: `${INTEGRATIONS}/api-usage`,
} as const;

export const ApiAccessPaths = {
  BASE,
  APIS_SDKS: `${BASE}/apis-sdks`,
  LEGACY_WEBHOOKS: `${BASE}/legacy-webhooks`,
  WEBHOOKS,
  NEW_WEBHOOK: `${WEBHOOKS}/new`,
  PERSONAL_ACCESS_TOKENS,
  NEW_PERSONAL_ACCESS_TOKEN: `${PERSONAL_ACCESS_TOKENS}/new`,
  OAUTH_CLIENTS,
  NEW_OAUTH_CLIENT: `${OAUTH_CLIENTS}/new`,
  // A function because the id is part of the path; it goes through `pathSegment`, unlike the fixed
  // segments.
  EDIT_OAUTH_CLIENT: (id: string) => `${OAUTH_CLIENTS}/${pathSegment(id)}/edit`,
} as const;

/** Names the client whose unsupported scopes have to go before it can be edited. */
export const UPDATE_REQUIRED_PARAM = "update-required";
