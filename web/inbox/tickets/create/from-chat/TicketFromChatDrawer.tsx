/*
 * Shows the form that turns a chat into a ticket, inside the customer details drawer. It goes
 * through three stages: there has to be a customer, then the form data and the chat have to load,
 * and then the form mounts with all of them at hand. Once the ticket is created, a toast offers
 * the way to it and the drawer closes. The fields are shared with the modal for new tickets; the
 * customer name, the internal note and the transcript option are arranged here.
 */
import { useContext, useEffectEvent, useLayoutEffect } from "react";
import { DrawerBody, DrawerHeader } from "@/customer-details/drawer/DetailsDrawer";
import { DrawerSkeleton } from "@/customer-details/drawer/DrawerSkeleton";
import { DetailsDrawerContext, type DrawerViewProps } from "@/customer-details/drawer/details-drawer.context";
import { EditableCustomFieldString } from "@/customer-details/fields/text-editors";
import { DetailsError } from "@/customer-details/panel/DetailsPlaceholders";
import { DetailsRow } from "@/customer-details/panel/DetailsRow";
import { Button } from "@/design-system/button/Button";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { CheckboxField, TextareaField, TextField } from "@/design-system/form/bound-fields";
import { Form } from "@/design-system/form/Form";
import { showToast } from "@/design-system/toast/toasts";
import { chatQuery } from "@/services/agent-chat/chats/chat-records";
import type { CreatedTicket } from "@/services/fernholt/tickets/tickets.update";
import { TicketViewType } from "@/services/fernholt/views/system-views";
import { useTicketNavigation } from "../../navigation/use-ticket-navigation";
import styles from "../CreateTicket.module.css";
import { setFormValues } from "../set-form-values";
import { TicketFormFields } from "../TicketFormFields";
import { useTicketFormData } from "../use-ticket-form-data";
import type { ChatOfCustomer } from "./ticket-from-chat";
import { type TicketFromChatFormProps, useTicketFromChatForm } from "./use-ticket-from-chat-form";

function TicketFromChatForm(props: TicketFromChatFormProps) {
  const { form, suggestedTags, handleSubmit, isCreating, isFetchingChatData } = useTicketFromChatForm(props);
  const { control, formState } = form;
  // Subscribes to all fields, so the inline rows, which get their values as props, are rendered
  // again after a change.
  const values = form.watch();
  const drawer = useContext(DetailsDrawerContext);
  // Reads the drawer and the form as they are when it runs, without making them dependencies, so
  // the effect below runs on mount and not on later renders. A restored drawer leaves the focus
  // where it is. Selecting the text lets the agent type over a suggested subject.
  const focusSubject = useEffectEvent(() => {
    if (!drawer?.isRestored()) form.setFocus("subject", { shouldSelect: true });
  });
  // Before the next key, which would go into the message.
  useLayoutEffect(() => focusSubject(), []);
  // noValidate switches off the browser's own check of the e-mail field, leaving validation and
  // its messages to the form. The submit button stays disabled while chat data is being fetched
  // and until the form accepts its values as valid. The customer name is passed as a child, which
  // puts it above the status row.
  return (
    <Form noValidate aria-label="Ticket from chat" className={styles["drawer-form"]} onSubmit={handleSubmit}>
      <DrawerBody>
        <div className={styles["drawer-fields"]}>
          <TextField control={control} name="subject" labelText="Subject" placeholder="Enter subject" />
          <TextField
            control={control}
            name="contactEmail"
            type="email"
            labelText="Customer email"
            placeholder="Enter customer email"
          />
          <TicketFormFields
            {...{ values, suggestedTags }}
            data={props.data}
            teamError={formState.errors.teamID?.message}
            onChange={(changes) => setFormValues(form, changes)}
          >
            <DetailsRow label="Customer name">
              <EditableCustomFieldString
                value={values.contactName}
                emptyText="Add name"
                placeholder="Enter customer name"
                onSave={(contactName) => setFormValues(form, { contactName })}
              />
            </DetailsRow>
          </TicketFormFields>
          <TextareaField
            control={control}
            name="privateMessage"
            rows={3}
            aria-label="Internal note"
            placeholder="Internal note for your team"
          />
          <CheckboxField control={control} name="notifyCustomer">
            Add chat transcript for customer
          </CheckboxField>
        </div>
      </DrawerBody>
      <div className={styles["drawer-footer"]}>
        <Button
          kind="primary"
          size="sm"
          type="submit"
          loading={isCreating}
          disabled={isFetchingChatData || !form.canSubmit("valid")}
        >
          Create ticket
        </Button>
      </div>
    </Form>
  );
}

/**
 * Waits for two independent sources, the form data and the chat, and offers a retry for the one
 * that failed.
 */
function TicketFromChat(props: ChatOfCustomer) {
  const { data, error, retry } = useTicketFormData();
  const { data: chat, isError: hasChatFailed, refetch: refetchChat } = chatQuery.useQuery(props.chatId);
  // Undefined outside a drawer, hence the optional call after the ticket is created.
  const close = useContext(DetailsDrawerContext)?.close;
  const { navigateToTicketDetails } = useTicketNavigation();

  // The link to the ticket is in the toast because the form goes away with the drawer. If an
  // earlier attempt had already got through, the wording says that the last changes weren't part
  // of what was sent.
  function handleCreated({ ticket, hasEarlierMessage }: CreatedTicket): void {
    const onClick = () => navigateToTicketDetails(ticket.ID, { view: TicketViewType.All });
    const action = { label: "View", closesOnClick: true, onClick };
    showToast(
      hasEarlierMessage
        ? { kind: "info", content: "The ticket was sent before your last changes.", action }
        : { kind: "success", content: "Ticket created.", action },
    );
    close?.();
  }

  // Errors are handled before the skeleton: after a failure the data is typically absent too, and
  // the skeleton would stay for good.
  if (error) return <DetailsError message="Couldn't load the form." onRetry={retry} />;
  // A chat that is already loaded outweighs a failed refetch, so the form isn't taken away along
  // with its input.
  if (!chat && hasChatFailed)
    return <DetailsError message="Couldn't load the chat." onRetry={() => void refetchChat()} />;
  if (!data || !chat) return <DrawerSkeleton />;
  // The key mounts a new form for another thread. Without it, React would keep the same instance
  // when the agent switches chats, and one customer's values would show up under the next.
  return <TicketFromChatForm key={props.threadId} {...props} {...{ data, chat }} onTicketCreated={handleCreated} />;
}

/**
 * Splits the customer from the props that identify the thread. After the check below the customer
 * is known to be set, which the inner component's props require.
 */
export function TicketFromChatDrawer({ customer, ...thread }: DrawerViewProps) {
  if (!customer) {
    return (
      <>
        <DrawerHeader />
        <EmptyState centered title="No active customer" />
      </>
    );
  }
  return (
    <>
      <DrawerHeader title="Ticket from chat" dismissButtonVariant="back" />
      <TicketFromChat {...thread} customer={customer} />
    </>
  );
}
