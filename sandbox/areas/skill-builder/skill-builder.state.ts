import type { SkillMode } from "@/services/skill-builder/skill-builder.types";
import type { WorkflowCredential } from "@/services/workflows/credentials.types";
import { WorkflowApp, WorkflowCredentialAuthType } from "@/services/workflows/workflows-api.types";
import { idFrom } from "../../core/ids";
import { type AreaState, daysAgo } from "../../core/workspace";
import type { PlannedStep } from "./skill-steps";

export interface BuilderSession {
  id: string;
  ownerId: string;
  mode: SkillMode;
  name: string;
  description: string;
  /** The catalogue key of what starts the skill. Without one, a teammate does. */
  triggerKey?: string;
  steps: PlannedStep[];
  /** The open question about the skill itself. */
  questionId?: string;
  /** The saved skill. */
  workflowId?: string;
}

/** A sign-in at another provider. */
export interface SignInFlow {
  token: string;
  ownerId: string;
  result?: { type: "complete"; credential_name: string } | { type: "cancel" };
}

interface SkillBuilderData {
  builderSessions: Map<string, BuilderSession>;
  /** What happens to the next turn of the conversation; a test asks for it. */
  builderFault: "cut" | "error" | null;
  credentials: WorkflowCredential[];
  signInFlows: Map<string, SignInFlow>;
}

declare module "../../core/workspace" {
  interface Workspace extends SkillBuilderData {}
}

const createCredential = (name: string, provider: WorkflowApp, age: number): WorkflowCredential => ({
  id: idFrom(`credential ${name}`),
  name,
  provider,
  type: WorkflowCredentialAuthType.OAuth2,
  created_at: daysAgo(age),
});

export const state: AreaState<SkillBuilderData> = {
  createSample: ({ isNew }) => ({
    builderSessions: new Map(),
    builderFault: null,
    credentials: isNew
      ? []
      : [
          createCredential("HubSpot Nordics", WorkflowApp.HubSpot, 120),
          createCredential("HubSpot wholesale", WorkflowApp.HubSpot, 45),
        ],
    signInFlows: new Map(),
  }),
};
