/*
 * Reads the platform's catalogue items and credential forms through one service client. Filters
 * for the items are turned into a query string first; the forms take none.
 */
import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { createServiceClient } from "../auth/create-service-client";
import type { CredentialSpecification } from "./credentials.types";
import { WorkflowsApiError } from "./workflows-api.error";
import type { SpecificationItem, WorkflowApp } from "./workflows-api.types";

export interface CatalogueParams {
  kind?: SpecificationItem["kind"];
  provider?: WorkflowApp;
  strategy?: string;
  includeHidden?: boolean;
}

function toQueryString({ kind, provider, strategy, includeHidden = false }: CatalogueParams = {}): string {
  // `includeHidden` becomes text here because the next step drops falsy values and would lose a
  // plain `false`.
  const entries = Object.entries({ kind, provider, strategy, includeHidden: String(includeHidden), mode: "ruxo" });
  // Unset and empty filters are left out, as `URLSearchParams` would write undefined as a word. `{
  // kind: "task" }` gives `kind=task&includeHidden=false&mode=ruxo`.
  return new URLSearchParams(entries.flatMap(([name, value]) => (value ? [[name, value]] : []))).toString();
}

/** The workflow platform's catalogue of triggers, tasks and credential forms. */
export const specificationClient = singleton(() => {
  const client = createServiceClient({
    baseURL: getConfig().api.platform,
    prefix: "/workflows/api",
    ErrorClass: WorkflowsApiError,
  });
  return {
    items: {
      list: (params?: CatalogueParams) =>
        client.get<Record<string, SpecificationItem>>(`specification/items?${toQueryString(params)}`),
    },
    credentials: { list: () => client.get<CredentialSpecification[]>("specification/credentials") },
  };
});
