/*
 * Shows the Fernholt ticket form and sends its answers as a ticket. The view in the store supplies
 * the configuration, ticketFormModel turns it into steps and labels, and StepForm collects the
 * answers. A local phase follows the sending, and renderStatus maps that phase and the loading
 * state of the view to what is shown in place of the form. The draft is discarded once sending has
 * succeeded.
 */
import { pickBy } from "es-toolkit";
import { useState } from "react";
import { logError } from "@/foundation/observability/log-error";
import { WidgetActionButton } from "../../elements/buttons";
import { updateCustomer } from "../../store/customer-actions";
import { discardFormDraft } from "../../store/drafts";
import { useLocalize, useWidgetSelector, useWidgetStore } from "../../store/store-context";
import { ResultView, SendingView, StatusArea } from "./StatusViews";
import { StepForm } from "./StepForm";
import { type Answers, answerText } from "./step-form-model";
import { sendFernholtTicket, TICKET_DRAFT_ID, type TicketFormModel, ticketFormModel } from "./ticket-form-model";

interface TicketResultProps {
  header?: string;
  message: string;
  backButtonLabel: string;
  onExit: () => void;
}

/**
 * isError travels to ResultView in the rest props. TicketSentView's props have no such field, so
 * it gets the success emblem.
 */
function TicketResult({ backButtonLabel, onExit, ...props }: TicketResultProps & { isError?: boolean }) {
  return (
    <ResultView {...props}>
      <WidgetActionButton onClick={onExit}>{backButtonLabel}</WidgetActionButton>
    </ResultView>
  );
}

export const TicketSentView = (props: TicketResultProps) => <TicketResult {...props} />;

export function FernholtTicketFormView() {
  const store = useWidgetStore();
  const localize = useLocalize();
  const view = useWidgetSelector((store) => store.getView("FernholtTicketForm"));
  // Nothing here leads from "failed" back to "editing": the button goes to the home screen, and
  // the draft keeps the answers for another try.
  const [phase, setPhase] = useState<"editing" | "sending" | "sent" | "failed">("editing");
  // Undefined until the view has its configuration, which renderStatus and the markup below both
  // check.
  const model = view?.fernholtFormConfiguration && ticketFormModel(view.fernholtFormConfiguration);

  async function send(answers: Answers, ticketForm: TicketFormModel) {
    setPhase("sending");
    try {
      await sendFernholtTicket(store, answers, ticketForm);
    } catch (error) {
      logError("Error while sending ticket to Fernholt", error);
      // Returning here keeps the draft and leaves the customer's details untouched.
      return setPhase("failed");
    }
    discardFormDraft(store, TICKET_DRAFT_ID);
    setPhase("sent");
    // Drops empty answers so that they don't overwrite known details: with an empty name and a
    // filled-in email, just the email is passed on.
    const details = pickBy({ name: answerText(answers.name), email: answerText(answers.email) }, Boolean);
    if (Object.keys(details).length > 0) updateCustomer(store, details);
  }

  function renderStatus() {
    const exit = { backButtonLabel: localize("back"), onExit: () => store.setCurrentView("Homescreen") };
    // Tested first, so a ticket on its way keeps this view even if the configuration starts
    // loading again.
    if (phase === "sending") return <SendingView label={model?.labels.submitLabel} />;
    if (view?.isLoading) return <SendingView />;
    // The configured labels live in the model, which may be missing at this point, so the text is
    // written out here.
    if (view?.hasFetchingError || !model)
      return <TicketResult isError message="Ticket form is not available now, please try again later" {...exit} />;
    const { labels } = model;
    if (phase === "failed")
      return <TicketResult isError header={labels.errorHeader} message={labels.errorMessage} {...exit} />;
    // Gives false while editing, and a falsy status is what lets the form render below.
    return (
      phase === "sent" && <TicketSentView header={labels.successHeader} message={labels.successMessage} {...exit} />
    );
  }

  const status = renderStatus();
  // A session name equal to the localized "client" counts as no name, so the field starts empty.
  // Texts in the model's customLocalizeKeys take precedence over the widget's own.
  const { name, email } = store.getSessionUser();
  return (
    <>
      <StatusArea>{status}</StatusArea>
      {!status && model && (
        <StepForm
          name={TICKET_DRAFT_ID}
          steps={model.steps}
          initialValues={{ name: name === localize("client") ? "" : (name ?? ""), email: email ?? "" }}
          localize={(key, ...rest) => model.customLocalizeKeys[key] ?? localize(key, ...rest)}
          onSubmit={(answers) => void send(answers, model)}
          isViewWithTabs
        />
      )}
    </>
  );
}
