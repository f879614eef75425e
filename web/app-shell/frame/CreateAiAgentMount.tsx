/*
 * Defers the dialog for a new AI agent and loads its code through a lazy import.
 */
import { lazyWhenOnline } from "@/foundation/react/lazy-when-online";
import { Deferred } from "@/routing/first-screen/Deferred";

const CreateAiAgentDialog = lazyWhenOnline(async () => (await import("./CreateAiAgentDialog")).CreateAiAgentDialog);

export const CreateAiAgentMount = () => (
  <Deferred>
    <CreateAiAgentDialog />
  </Deferred>
);
