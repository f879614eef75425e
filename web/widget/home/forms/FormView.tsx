/*
 * Shows one of the built-in forms and takes it through sending, failure, retry and the thank-you
 * screen. The progress is kept in the view's record in the store and not in local state: send
 * writes isSending, submitError and isSubmitted there, and renderStatus reads them back to choose
 * a screen. While there is no status, StepForm shows the questions. The draft outlives a failed
 * send and is discarded after a successful one.
 */
import { logWidgetError } from "../../elements/log-widget-error";
import { getFeature } from "../../store/conditions";
import { discardFormDraft, getFormDraft } from "../../store/drafts";
import { useLocalize, useWidgetSelector, useWidgetStore } from "../../store/store-context";
import type { WidgetStore } from "../../store/widget-store";
import { attachedFiles } from "./attachments";
import { builtInFormDefinition, type FormDefinition, findQuestion } from "./built-in-forms";
import { FormSendErrorView, GoogleReviewBanner, MessageSentView, SendingView, StatusArea } from "./StatusViews";
import { StepForm } from "./StepForm";
import { sendForm } from "./send-form";
import { type Answers, answerText, getFormDraftId } from "./step-form-model";

/**
 * Files travel apart from the answers, and their question is answered with their number: two files
 * give "2". For a form without an attachments question the answers go out unchanged.
 */
async function sendAnswers(store: WidgetStore, definition: FormDefinition, values: Answers) {
  const filesName = findQuestion(definition, "attachments")?.name;
  const files = attachedFiles(values[filesName ?? ""]);
  await sendForm(store, {
    name: definition.name,
    attachments: files,
    answers: filesName ? { ...values, [filesName]: String(files.length) } : values,
    website: store.getApplicationState("page"),
  });
}

export function FormView({ viewName }: { viewName: `Form-${string}` }) {
  const store = useWidgetStore();
  const localize = useLocalize();
  const { view, forms, reviewUrl, hasDraft } = useWidgetSelector((store) => ({
    view: store.getView(viewName),
    hasDraft: getFormDraft(store, getFormDraftId(store.getView(viewName)?.name ?? "")) !== undefined,
    forms: getFeature(store, "forms")?.properties,
    reviewUrl: getFeature(store, "googleReviews")?.properties?.url,
  }));
  const name = view?.name ?? "";
  const definition = builtInFormDefinition(name, localize);
  // Stands after the hooks, since React needs the same hooks in the same order on each render.
  if (!view || !definition) return null;

  const send = async (values: Answers, isRetry = false) => {
    // The values are stored with the view because StepForm is unmounted while sending; the retry
    // button sends them again from there.
    store.updateView(viewName, { values, isSending: true });
    try {
      await sendAnswers(store, definition, values);
      discardFormDraft(store, getFormDraftId(name));
      const customerEmail = answerText(values[findQuestion(definition, "email")?.name ?? ""]);
      // The address is taken from the answers before they are dropped, so that the thank-you
      // screen can name it.
      store.updateView(viewName, { isSubmitted: true, submitError: null, values: {}, customerEmail });
    } catch (error) {
      logWidgetError("send_form", error);
      // A first failure offers sending again. If the retry fails too, "save" adds a button for
      // leaving and trying later.
      store.updateView(viewName, { submitError: isRetry ? "save" : "unknown" });
    }
    // Runs after either outcome. Since the outcome is written first, the loader gives way straight
    // to its screen, with no glimpse of the form in between.
    store.updateView(viewName, { isSending: false });
  };

  // Resets the view for its next use but leaves the draft alone, so leaving after a failed send
  // keeps the answers.
  function leave() {
    store.updateView(viewName, { isSubmitted: false, customerEmail: null, values: {}, submitError: null });
    store.setCurrentView("Homescreen");
  }

  const renderStatus = () => {
    if (view.isSending) return <SendingView />;
    // Without a draft, another tab has sent it meanwhile.
    if (view.submitError && hasDraft)
      return (
        <FormSendErrorView
          type={view.submitError}
          onRetry={() => void send(view.values as Answers, true)}
          onSave={leave}
        />
      );
    // Null brings the form back.
    if (!view.isSubmitted) return null;
    return (
      <MessageSentView
        email={view.customerEmail}
        avatarUrl={forms?.agent.avatarUrl}
        responseTime={forms?.responseTime}
        banner={name === "feedback" && reviewUrl && <GoogleReviewBanner url={reviewUrl} />}
        onExit={leave}
      />
    );
  };

  const status = renderStatus();
  return (
    <>
      <StatusArea>{status}</StatusArea>
      {!status && (
        <StepForm
          name={getFormDraftId(name)}
          steps={definition.steps}
          localize={localize}
          onSubmit={(answers) => void send(answers)}
          isViewWithTabs
        />
      )}
    </>
  );
}
