/** The path prefix of each platform on the gateway. */
export const ExternalPlatformGatewayPlatform = { GTM: "gtm", SHOPIFY: "shopify", WEBFLOW: "webflow" } as const;

/** @public */
export const ExternalPlatformGatewayErrorType = { Internal: "internal" } as const;

export const GATEWAY_KEY = "external-platform-api-gateway";

/** Every request through the gateway names the connected account that it is made for. */
export const forExternalAccount = (uuid: string) => ({ headers: { "X-External-Account-UUID": uuid } });
