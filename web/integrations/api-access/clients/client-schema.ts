import { z } from "zod";
import { requiredText } from "@/design-system/form/field-schemas";
import { type NewOAuthClient, OAuthClientType } from "@/services/accounts/oauth-clients/clients.types";
import { isSafeRedirectUri, joinRedirectUris } from "@/services/accounts/oauth-clients/redirect-uris";
import { isWebhookManagerClient } from "@/services/accounts/oauth-clients/webhook-manager-client";
import { SELECTABLE_LEVELS } from "@/services/accounts/scopes/access-scopes.types";

export const MAX_REDIRECT_URIS = 10;
const MAX_NAME_LENGTH = 64;

export const redirectUri = z
  .string()
  .refine(isSafeRedirectUri, "Enter a valid URL: https, http on this machine, or your app's own scheme.");

export const clientSchema = z.object({
  name: requiredText("Enter a display name.")
    .max(MAX_NAME_LENGTH, `Use at most ${MAX_NAME_LENGTH} characters.`)
    // A client of that name is hidden and used for the organization's webhooks.
    .refine((name) => !isWebhookManagerClient({ name }), "This name is reserved. Choose another one."),
  redirectUris: z
    .array(redirectUri)
    .min(1, "Add at least one redirect URI.")
    .max(MAX_REDIRECT_URIS, `You can add up to ${MAX_REDIRECT_URIS} redirect URIs.`)
    .refine((uris) => new Set(uris).size === uris.length, "Each redirect URI can be added once."),
  /** What is typed and not yet added. Only a valid one is added by itself, so any other has to be corrected first. */
  newRedirectUri: z
    .string()
    .trim()
    .refine((uri) => uri === "" || isSafeRedirectUri(uri)),
  type: z.enum(OAuthClientType),
  scopes: z.record(z.string(), z.enum(SELECTABLE_LEVELS)),
});

export type ClientFormValues = z.input<typeof clientSchema>;

export const toClientRequest = ({ name, type, redirectUris }: z.output<typeof clientSchema>): NewOAuthClient => ({
  name,
  type,
  redirect_uri: joinRedirectUris(redirectUris),
});
