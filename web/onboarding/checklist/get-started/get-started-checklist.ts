/*
 * Ties each get-started step key to the components that draw it, so that a step's Card and Preview
 * can be looked up by the key. create_account is the one step here without a Preview, so code that
 * reads this config has to cope with an undefined Preview.
 */
import type { ChecklistConfig } from "../steps/checklist-config";
import { ConfigureAiAgentStep } from "./ConfigureAiAgentStep";
import { ConnectWidgetStep } from "./ConnectWidgetStep";
import {
  ConnectChannelsStep,
  ConnectDomainStep,
  CreateAccountStep,
  ForwardEmailsStep,
  InviteTeamStep,
} from "./GetStartedSteps";
import {
  AiAgentPreview,
  ChannelsPreview,
  DomainPreview,
  EmailsPreview,
  TeamPreview,
  WidgetPreview,
} from "./StepPreviews";

export const getStartedChecklistConfig: ChecklistConfig = {
  steps: {
    create_account: { Card: CreateAccountStep },
    configure_ai_agent: { Card: ConfigureAiAgentStep, Preview: AiAgentPreview },
    forward_emails: { Card: ForwardEmailsStep, Preview: EmailsPreview },
    connect_widget: { Card: ConnectWidgetStep, Preview: WidgetPreview },
    connect_channels: { Card: ConnectChannelsStep, Preview: ChannelsPreview },
    connect_domain: { Card: ConnectDomainStep, Preview: DomainPreview },
    invite_team: { Card: InviteTeamStep, Preview: TeamPreview },
  },
};
