import { CreateAiAgentDialog } from "./CreateAiAgentDialog";
import { InviteModalMount } from "./InviteModalMount";

/** The dialogs that screens of several sections open through a store. */
export const FrameDialogs = () => (
  <>
    <InviteModalMount />
    <CreateAiAgentDialog />
  </>
);
