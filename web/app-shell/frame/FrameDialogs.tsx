import { SetupCompletionRetry } from "@/onboarding/setup/flow/SetupCompletionRetry";
import { CreateAiAgentDialog } from "./CreateAiAgentDialog";
import { InviteModalMount } from "./InviteModalMount";

/** The dialogs that screens of several sections open through a store, and what can wait until the first screen is up. */
export const FrameDialogs = () => (
  <>
    <InviteModalMount />
    <CreateAiAgentDialog />
    <SetupCompletionRetry />
  </>
);
