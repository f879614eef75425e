import { useEffect, useState } from "react";
import type { ContactStep, WidgetEventInput } from "@/widget/preview/preview.types";
import { EMAIL_CONTACT_STEP_TEXTS, PREVIEW_AGENT_ID } from "@/widget/preview/preview-ids";
import { useWidgetPreviewControls } from "@/widget/preview/use-widget-preview-controls";
import { WidgetPreview } from "@/widget/preview/WidgetPreview";
import { WidgetPreviewPanel } from "@/widget/preview/WidgetPreviewPanel";
import { PANEL_PREVIEW_SIZE } from "@/widget/preview/WidgetPreviewScaler";

const emailPromptStage = {
  email: "email",
  emailConfirmation: "email",
  phone: "phone",
  name: "name",
  confirmation: "completed",
} satisfies Record<string, ContactStep>;

export type EmailPromptField = keyof typeof emailPromptStage;

const SAMPLE_EMAIL = "alex@example.com";

interface EmailPromptPreviewProps {
  agentName: string;
  /** Opens the conversation. It is read once. */
  agentMessage?: string;
  prompt: string;
  confirmation: string;
  /** Walks through the steps that follow the e-mail address, with these wordings. */
  contactSteps?: { focusedField: EmailPromptField; phone?: string; name?: string; completed?: string };
}

/** A conversation in which the widget asks the customer for an e-mail address. */
export function EmailPromptPreview(props: EmailPromptPreviewProps) {
  return (
    <WidgetPreviewPanel>
      <Conversation {...props} />
    </WidgetPreviewPanel>
  );
}

const createPromptEvent = (): WidgetEventInput => ({
  id: "email_prompt",
  type: "email_prompt",
  author: PREVIEW_AGENT_ID,
  seen: true,
  serverId: null,
  timestamp: Date.now(),
  properties: {},
});

function Conversation({ agentName, agentMessage, prompt, confirmation, contactSteps }: EmailPromptPreviewProps) {
  const controls = useWidgetPreviewControls();
  const [initialEvents] = useState(() => [createPromptEvent()]);
  const { focusedField, phone, name, completed } = contactSteps ?? {};
  const hasSteps = focusedField !== undefined;

  useEffect(() => {
    controls.updateLocalization({
      email_prompt_first_time: prompt,
      email_prompt_confirmation: confirmation,
      ...(hasSteps && EMAIL_CONTACT_STEP_TEXTS),
      ...(phone !== undefined && { prefer_phone_call: phone }),
      ...(name !== undefined && { thanks_whats_your_name: name }),
      ...(completed !== undefined && { all_set_message_received: completed }),
    });
  }, [controls, prompt, confirmation, hasSteps, phone, name, completed]);

  useEffect(() => {
    if (!focusedField) return;
    controls.setOfflineFormExpanded(true);
    controls.setPreviewFocusedField(emailPromptStage[focusedField]);
    controls.setCustomerEmail(focusedField === "emailConfirmation" ? SAMPLE_EMAIL : null);
  }, [controls, focusedField]);

  return (
    <WidgetPreview
      {...{ agentName, initialEvents }}
      hideMeatballsMenu
      hideTrademark
      size={PANEL_PREVIEW_SIZE}
      initialMessages={[
        ...(agentMessage ? [{ author: "agent" as const, text: agentMessage }] : []),
        { author: "customer", text: "I'd like to ask something" },
      ]}
    />
  );
}
