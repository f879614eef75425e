/*
 * Constants for starting an OAuth consent: the service path, the region sent along, and the subset
 * of external account platforms that a consent can be started for.
 */
import { ExternalAccountPlatform } from "../store-orders/external-accounts.types";

export const OAUTH_PATH = "external-account-manager/v1/oauth";
export const OAUTH_REGION = "us-south1";

const { GOOGLE, SHOPIFY, SQUARESPACE, WEBFLOW } = ExternalAccountPlatform;

export const OauthProvider = { GOOGLE, SHOPIFY, SQUARESPACE, WEBFLOW } as const;
export type OauthProvider = (typeof OauthProvider)[keyof typeof OauthProvider];
