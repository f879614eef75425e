/*
 * Draws each phase of a connection card and wires its buttons to the card's methods.
 * ConnectionPhase picks the layout from the phase string and fills an IntegrationCard, with a
 * CredentialSelect or a CredentialForm inside where the user has to choose or type. It keeps no
 * state: a press calls into the card, whose new status comes back as the next phase. Skipping is
 * the exception, as it goes through onSkip so that the conversation hears of it too.
 */
import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { Loader } from "@/design-system/loader/Loader";
import { KeyPicker } from "@/design-system/picker/KeyPicker";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { Add } from "@/icons/lib/Add";
import type { WorkflowApp } from "@/services/workflows/workflows-api.types";
import { getWorkflowAppLook } from "../../apps/workflow-app-looks";
import { CredentialForm } from "./CredentialForm";
import styles from "./connection.module.css";
import { IntegrationCard } from "./IntegrationCard";
import type { ConnectionErrorReason, useConnectionCard } from "./use-connection-card";

/**
 * Builds the texts for all reasons and picks one by key, so a new ConnectionErrorReason needs an
 * entry here.
 */
const describeError = (reason: ConnectionErrorReason, label: string): [title: string, description: string] =>
  ({
    generic: [`Couldn't connect ${label}`, "Check what you've entered and try again."] as const,
    "popup-blocked": [
      "The sign-in window was blocked",
      `Allow pop-ups for this page, then try to connect ${label} again.`,
    ] as const,
    oauth: [`The sign-in at ${label} didn't work`, "Try again in a moment."] as const,
  })[reason] as [string, string];

/**
 * Derived from the hook, so that its result and what is drawn here can't drift apart.
 */
type Card = ReturnType<typeof useConnectionCard>;

/**
 * Offers the existing credentials, with a footer item that starts a new one. After an attempt with
 * a new credential nothing is selected here, because the card then holds a name that isn't among
 * the options.
 */
function CredentialSelect({ card }: { card: Card }) {
  return (
    <KeyPicker
      size="compact"
      searchMode="never"
      placement="bottom-start"
      listFullWidth
      placeholder="Select credential"
      className={styles.select}
      disabled={card.isSubmitting}
      options={card.credentials.map(({ id, label: name }) => ({ key: id, name }))}
      selectedKey={card.selectedCredential?.id}
      onChange={card.selectCredential}
      footerItem={{
        children: "Add new credential",
        leftNode: <Icon source={Add} size="small" />,
        onClick: card.startNewCredential,
      }}
    />
  );
}

interface ConnectionPhaseProps {
  card: Card;
  provider: WorkflowApp | undefined;
  /**
   * A plain string, so the compiler doesn't check the cases of the switch below; an unknown phase
   * ends in the default.
   */
  phase: string;
  onSkip: () => void;
}

/** The card as it stands between the question and its answer. */
export function ConnectionPhase({ card, provider, phase, onSkip }: ConnectionPhaseProps) {
  // Falls back from the app's display label to its raw identifier, and to "this app" if the
  // question names no provider.
  const label = (provider && getWorkflowAppLook(provider)?.label) ?? provider ?? "this app";
  // card.cancel exists only while a sign-in flow is open. Cancelling returns to the choice and
  // leaves the question open, whereas skipping dismisses it. Skipping is disabled during a
  // submission, because it doesn't outdate the running attempt, which could then still answer a
  // dismissed question.
  const skipButton = card.cancel ? (
    <Button kind="plain" size="sm" onClick={card.cancel}>
      Cancel
    </Button>
  ) : (
    <Button kind="plain" size="sm" disabled={card.isSubmitting} onClick={onSkip}>
      Skip for now
    </Button>
  );

  switch (phase) {
    case "spec-loading":
      return <SkeletonText width="240px" height="40px" animated />;
    case "spec-error":
      return (
        <IntegrationCard
          provider={provider}
          badge="error"
          title="Couldn’t load the integration."
          actions={
            <Button size="sm" onClick={card.reloadSpec}>
              Retry
            </Button>
          }
        />
      );
    // Also shown for a question that the user passed over without pressing anything. It has no
    // actions, so it is final.
    case "skipped":
      return (
        <IntegrationCard compact provider={provider} title={`${label} isn't connected`} description="Skipped for now" />
      );
    // The specifications have loaded, but none is for this provider. Skipping is the one way on.
    case "unsupported":
      return (
        <IntegrationCard
          provider={provider}
          title={`${label} can't be connected here`}
          description="Go on without it, and connect it later in the builder."
          actions={skipButton}
        />
      );
    // The label is that of the chosen credential, or the name under which a new one was made.
    case "connected":
      return (
        <IntegrationCard
          compact
          provider={provider}
          badge="connected"
          title={`${label} is connected`}
          description={card.credentialLabel}
        />
      );
    // Without a sign-in window there is nothing to cancel, so a credential that is merely being
    // stored shows the loader and no buttons.
    case "connecting":
      return (
        <IntegrationCard
          provider={provider}
          title={`Connecting ${label}`}
          description={card.cancel ? "Finish signing in in the other window." : "This takes a moment."}
          trailing={<Loader />}
          actions={card.cancel && skipButton}
        />
      );
    // Retry leads back to the first choice and not straight into another attempt. The submitted
    // values are kept, so a form that is opened again is filled in.
    case "error": {
      const [title, description] = describeError(card.errorReason, label);
      return (
        <IntegrationCard
          provider={provider}
          badge="error"
          title={title}
          description={description}
          actions={
            <>
              <Button size="sm" onClick={card.retry}>
                Retry
              </Button>
              <Button kind="plain" size="sm" onClick={onSkip}>
                Skip for now
              </Button>
            </>
          }
        />
      );
    }
    // Cancelling the form returns to the choice and doesn't skip the question. The check of
    // card.spec is needed for its type, as a provider may have no specification.
    case "collecting":
      return (
        <IntegrationCard
          provider={provider}
          title={`Connect ${label}`}
          description="Your skills use these details to sign in."
        >
          {card.spec && (
            <CredentialForm
              specification={card.spec.specification}
              data={card.data}
              isSubmitting={card.isSubmitting}
              onSubmit={card.submit}
              onCancel={card.reset}
            />
          )}
        </IntegrationCard>
      );
    // The "idle" phase, where the user chooses how to connect.
    default:
      // With no credentials there is nothing to select, and Connect starts a new one. If the
      // provider needs no form, the status stays "idle" during the sign-in, which is why this
      // layout also has a text for an open window.
      if (card.credentials.length === 0)
        return (
          <IntegrationCard
            provider={provider}
            title={`Connect ${label}`}
            description={card.cancel ? "Finish signing in in the other window." : "You need an account there."}
            actions={
              <>
                <Button kind="primary" size="sm" loading={card.isSubmitting} onClick={card.connect}>
                  Connect
                </Button>
                {skipButton}
              </>
            }
          />
        );
      // With one credential or more, Confirm waits for a selection and answers with it. A new
      // credential is started from the picker's footer instead.
      return (
        <IntegrationCard
          provider={provider}
          title={`Select ${label} credential`}
          actions={
            <>
              <Button size="sm" disabled={!card.selectedCredential} loading={card.isSubmitting} onClick={card.connect}>
                Confirm
              </Button>
              {skipButton}
            </>
          }
        >
          <CredentialSelect card={card} />
        </IntegrationCard>
      );
  }
}
