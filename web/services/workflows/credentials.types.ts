import type { WorkflowApp, WorkflowCredentialAuthType } from "./workflows-api.types";

export type CredentialType = (typeof WorkflowCredentialAuthType)[keyof typeof WorkflowCredentialAuthType];

/** How a provider's credentials are made. */
export interface CredentialSpecification {
  provider: WorkflowApp;
  type: CredentialType;
  /** With `isComplete` there is nothing to fill in. */
  metadata: { isComplete: boolean };
  /** A JSON schema, and hints for its form. */
  specification: { schema: Record<string, unknown>; uiSchema?: Record<string, unknown> };
}

/** A name that was used before replaces its credential, so that a repeated request makes no second one. */
export interface CredentialBody {
  name: string;
  provider: WorkflowApp;
  type: CredentialType;
  /** The values of the provider's form. */
  data: Record<string, unknown>;
}

/** A credential as the service shows it, without its values. */
export interface WorkflowCredential extends Omit<CredentialBody, "data"> {
  id: string;
  created_at: string;
}
