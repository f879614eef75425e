/*
 * Describes, for each app that the builder can connect, how it authenticates and which fields a
 * form must show first. An entry pairs a JSON schema with optional display hints, and two helpers
 * build the shapes that repeat. The list is plain data made once at load time, and the credentials
 * endpoint answers with that same array, so nothing should change its entries at run time.
 */
import type { CredentialSpecification } from "@/services/workflows/credentials.types";
import { WorkflowCredentialAuthType as Type, WorkflowApp } from "@/services/workflows/workflows-api.types";

/**
 * Shared by the entries that ask for nothing, so a change to this object would show in all of
 * them.
 */
const NOTHING = { schema: { type: "object", properties: {} } };
const PASSWORD = { "ui:widget": "password" };

/**
 * The hidden `version` has a default and isn't required, so the user fills in one field. A key of
 * 7 characters breaks the schema, one of 8 passes.
 */
function askForKey(provider: WorkflowApp, title: string, description: string): CredentialSpecification {
  return {
    provider,
    type: Type.ApiKey,
    metadata: { isComplete: false },
    specification: {
      schema: {
        type: "object",
        required: ["api_key"],
        properties: {
          api_key: { type: "string", title, description, minLength: 8 },
          version: { type: "string", default: "v1" },
        },
      },
      uiSchema: { api_key: PASSWORD, version: { "ui:widget": "hidden" } },
    },
  };
}

/**
 * Here `isComplete` is true where the schema has no fields. Shopify uses OAuth2 too, but is
 * written out below with false, because it needs the store's name first: "my-store" fits its
 * pattern, "my-store.myshopify.com" doesn't because of the dots.
 */
const signIn = (provider: WorkflowApp): CredentialSpecification => ({
  provider,
  type: Type.OAuth2,
  metadata: { isComplete: true },
  specification: NOTHING,
});

/** Netlify has none: its steps can't be connected from the builder. */
export const CREDENTIAL_SPECIFICATIONS: CredentialSpecification[] = [
  signIn(WorkflowApp.HubSpot),
  signIn(WorkflowApp.Slack),
  signIn(WorkflowApp.Salesforce),
  {
    provider: WorkflowApp.Shopify,
    type: Type.OAuth2,
    metadata: { isComplete: false },
    specification: {
      schema: {
        type: "object",
        required: ["shop"],
        properties: {
          shop: {
            type: "string",
            title: "Store address",
            description: "The part before .myshopify.com",
            pattern: "^[a-z0-9-]+$",
          },
        },
      },
    },
  },
  {
    provider: WorkflowApp.BigCommerce,
    type: Type.BasicAuth,
    metadata: { isComplete: false },
    specification: {
      schema: {
        type: "object",
        required: ["store_hash", "password"],
        properties: {
          store_hash: { type: "string", title: "Store hash" },
          password: { type: "string", title: "Access token" },
          region: { type: "string", title: "Region", enum: ["Europe", "North America"], default: "Europe" },
        },
      },
      uiSchema: { password: PASSWORD },
    },
  },
  askForKey(WorkflowApp.Mailchimp, "API key", "In Mailchimp, under Account and billing"),
  askForKey(WorkflowApp.Klaviyo, "Private API key", "In Klaviyo, under Settings"),
  askForKey(WorkflowApp.GitHub, "Personal access token", "It needs access to the repository's issues"),
  { provider: WorkflowApp.OpenAI, type: Type.General, metadata: { isComplete: true }, specification: NOTHING },
];
