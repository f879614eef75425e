/*
 * Defines the tasks that are done by services outside the sandbox, and stands in for running them.
 * One table yields the catalogue entries, and the same entries decide which steps
 * `runExternalTask` takes on. `getAppName` turns a provider's value into the name that people
 * read.
 */
import {
  type SpecificationItem,
  WorkflowApp,
  type WorkflowTask,
  workflowAppNames,
} from "@/services/workflows/workflows-api.types";
import { found } from "../../core/service-error";
import type { Workspace } from "../../core/workspace";

export const HTTP_REQUEST = "HTTP_REQUEST";

/**
 * The key serves as both the entry's property and its `name`, so it must be unique: a second row
 * with the same key would replace the first.
 */
const TASKS: [key: string, displayName: string, provider: WorkflowApp][] = [
  ["SHOPIFY_FIND_ORDER", "Find order", WorkflowApp.Shopify],
  ["HUBSPOT_UPDATE_CONTACT", "Update contact", WorkflowApp.HubSpot],
  ["SLACK_SEND_MESSAGE", "Send channel message", WorkflowApp.Slack],
  ["MAILCHIMP_ADD_SUBSCRIBER", "Add subscriber", WorkflowApp.Mailchimp],
  ["SALESFORCE_CREATE_LEAD", "Create lead", WorkflowApp.Salesforce],
  ["KLAVIYO_TRACK_EVENT", "Track event", WorkflowApp.Klaviyo],
  ["BIGCOMMERCE_FIND_ORDER", "Look up order", WorkflowApp.BigCommerce],
  ["GITHUB_CREATE_ISSUE", "Create issue", WorkflowApp.GitHub],
  ["OPENAI_WRITE_TEXT", "Write text", WorkflowApp.OpenAI],
  ["NETLIFY_START_BUILD", "Start build", WorkflowApp.Netlify],
  [HTTP_REQUEST, "Send HTTP request", WorkflowApp.Ruxo],
];

/** The catalogue's tasks that other services do. */
export const EXTERNAL_TASKS: Record<string, SpecificationItem> = Object.fromEntries(
  TASKS.map(([key, displayName, provider]) => [
    key,
    { name: key, kind: "task", customization: { displayName, provider } },
  ]),
);

const APP_KEYS = Object.keys(WorkflowApp) as (keyof typeof WorkflowApp)[];

/**
 * `workflowAppNames` is keyed by the enum's member names, not its values, hence the search. An
 * unknown provider comes back unchanged.
 */
export function getAppName(provider: string): string {
  const key = APP_KEYS.find((candidate) => WorkflowApp[candidate] === provider);
  return key ? workflowAppNames[key] : provider;
}

/** No screen shows what the other service does, but without its credential the step fails. */
export function runExternalTask({ credentials }: Workspace, { name, inputParameters }: WorkflowTask): boolean {
  // False means that the task isn't one of these and nothing was checked.
  if (!Object.hasOwn(EXTERNAL_TASKS, name)) return false;
  if (name !== HTTP_REQUEST) {
    // Despite its name, `credential_id` is compared with the credential's name. An HTTP request
    // skips this, as it needs no stored credential.
    const wanted = inputParameters?.params?.credential_id;
    found(
      credentials.find((credential) => credential.name === wanted),
      "Credential",
    );
  }
  return true;
}
