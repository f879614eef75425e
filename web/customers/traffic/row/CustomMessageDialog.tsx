import { useEffect } from "react";
import { z } from "zod";
import { Divider } from "@/design-system/divider/Divider";
import { TextareaField } from "@/design-system/form/bound-fields";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { FormModal } from "@/design-system/form-modal/FormModal";
import { Text } from "@/design-system/text/Text";
import { showToast } from "@/design-system/toast/toasts";
import { extractCustomerName } from "@/services/agent-chat/customers/customer-name";
import { useRealTimeCustomer } from "@/services/agent-chat/customers/customers";
import { track } from "@/services/analytics/analytics.instance";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { getChatClickProperties } from "./row-analytics";
import { useChatLink } from "./use-chat-link";
import { describeStartFailure, useStartChatWithCustomer } from "./use-start-chat-with-customer";

const schema = z.object({ message: z.string().regex(/\S/, "Type a message.") });

interface CustomMessageDialogProps {
  customerId: string;
  placement?: string;
  onClose: () => void;
}

/** Stays open, with its text, until the chat has started. */
export function CustomMessageDialog({ customerId, placement, onClose }: CustomMessageDialogProps) {
  const customer = useRealTimeCustomer(customerId);
  const form = useSchemaForm({ schema, saved: { message: "" } });
  const { startChatOrThrow } = useStartChatWithCustomer(customerId);
  const { showChatToast } = useChatLink();
  // Left open, the dialog would come back by itself when the visitor does.
  const hasLeft = !customer;
  useEffect(() => {
    if (!hasLeft) return;
    showToast({ kind: "warning", content: "The visitor has left your website, so your message wasn't sent." });
    onClose();
  }, [hasLeft, onClose]);
  if (!customer) return null;

  async function send({ message }: z.output<typeof schema>) {
    track().chatStartClicked({ ...getChatClickProperties(customerId, placement), is_with_custom_message: true });
    const chat = await startChatOrThrow(message);
    if (!chat.hasEarlierMessage) return showChatToast("Chat started.", chat);
    useInboxChatsStore.getState().setDraftMessage(chat.threadId, message);
    showChatToast("The chat had already started with your first message. The new one is its draft.", chat);
  }
  return (
    <FormModal
      form={form}
      title="Send custom message"
      submitLabel="Send"
      submitWhen="valid"
      closeOnOverlayPress
      errorMessage={describeStartFailure}
      onSubmit={send}
      onClose={onClose}
    >
      <Text>
        Send to: <strong>{extractCustomerName(customer)}</strong>
      </Text>
      <Divider />
      <TextareaField
        control={form.control}
        name="message"
        aria-label="Message"
        placeholder="Type your message here"
        rows={4}
      />
    </FormModal>
  );
}
