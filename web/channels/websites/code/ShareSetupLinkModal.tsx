/*
 * Sends the setup link to a typed list of e-mail addresses, or copies it for the user to pass on.
 * The text is parsed and checked on each render, and its result decides both the field's error and
 * whether the share button is enabled. The mutation's status then picks the view: the form while
 * idle or pending, and a result dialog after success or failure. The text lives outside both
 * views, so a reset after a failure brings back the form with the addresses still in it.
 */
import { useMutation } from "@tanstack/react-query";
import { useState } from "react";
import { Button } from "@/design-system/button/Button";
import { useGuardedClose } from "@/design-system/discard-changes-modal/use-guarded-close";
import { Icon } from "@/design-system/icon/Icon";
import { Modal } from "@/design-system/modal/Modal";
import { ModalActionContent } from "@/design-system/modal/ModalActionContent";
import { ModalPortal } from "@/design-system/modal/ModalPortal";
import { Text } from "@/design-system/text/Text";
import { Textarea } from "@/design-system/textarea/Textarea";
import { showToast } from "@/design-system/toast/toasts";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { getConfig } from "@/foundation/config/config.instance";
import { useCopyToClipboard } from "@/foundation/files/clipboard";
import { unwrap } from "@/foundation/http/api-client";
import { isUnanswered } from "@/foundation/http/api-error";
import { isValidEmail, parseEmailList } from "@/foundation/validation/email";
import { AlertCircle } from "@/icons/lib/AlertCircle";
import { CheckCircle } from "@/icons/lib/CheckCircle";
import { Link } from "@/icons/lib/Link";
import { organizationQuery } from "@/services/accounts/organizations/organizations.get";
import { websitesClient } from "@/services/websites/websites.instance";
import { useWidgetInstallationAnalytics } from "../use-widget-installation-analytics";
import styles from "./Code.module.css";

/**
 * The highest count that still passes: 10 addresses are accepted and 11 are refused.
 */
const MAX_RECIPIENTS = 10;

/**
 * Keyed by the mutation's two final statuses, plus a case for requests that got no answer, where
 * it is unknown whether the e-mail went out.
 */
const RESULTS = {
  success: {
    icon: CheckCircle,
    title: "Setup link sent",
    message: "Your teammates will get email with setup link attached.",
    action: "Done",
  },
  error: {
    icon: AlertCircle,
    title: "Setup link not sent",
    message: "Failed to send email with setup link.",
    action: "Try again",
  },
  unanswered: {
    icon: AlertCircle,
    title: "Setup link may not have been sent",
    message: "The connection was lost. The email may have been sent anyway.",
    action: "Try again",
  },
};

/**
 * Returns the first problem to show, or undefined if there is none. An empty list has no problem,
 * so an untouched field shows no error; the share button checks for emptiness itself.
 */
function findProblem(emails: string[]): string | undefined {
  // Malformed addresses come before the count: with 11 entries of which one is malformed, the
  // message names that entry and not the limit.
  const invalid = emails.find((email) => !isValidEmail(email));
  if (invalid) return `"${invalid}" is not a valid email address.`;
  return emails.length > MAX_RECIPIENTS
    ? `You can share the link with up to ${MAX_RECIPIENTS} people at once.`
    : undefined;
}

function CopyLinkButton() {
  // Undefined until the organization has loaded. The button stays disabled until then, or the
  // copied link would end in "undefined".
  const organizationId = organizationQuery.useQuery().data?.organization_id;
  const { isCopied, copyText } = useCopyToClipboard({ copiedDuration: 2000 });
  const { trackInviteDeveloperLinkCopied } = useWidgetInstallationAnalytics();
  // The failure handler is the second argument of then, so it answers for a failed copy alone and
  // not for an error thrown while tracking.
  const copy = () =>
    copyText(`${getConfig().widgetInstallation.setupLinkUrl}${organizationId}`).then(
      trackInviteDeveloperLinkCopied,
      () => showToast({ kind: "error", content: "Couldn't copy the link." }),
    );
  return (
    <div className={styles.start}>
      <Button kind="plain" icon={Link} disabled={!organizationId} onClick={copy}>
        {isCopied ? "Link copied" : "Copy link"}
      </Button>
    </div>
  );
}

export function ShareSetupLinkModal({ onClose }: { onClose: () => void }) {
  const [text, setText] = useState("");
  const { trackInviteDeveloperEmailSent } = useWidgetInstallationAnalytics();
  const {
    mutate: send,
    status,
    error,
    reset,
  } = useMutation({
    // unwrap turns the client's response into a plain result or a thrown error, which is what sets
    // the mutation's status.
    mutationFn: (emails: string[]) => unwrap(websitesClient().sendSetupLink({ emails })),
  });
  const emails = parseEmailList(text);
  const problem = findProblem(emails);
  const isSending = status === "pending";
  // Typed text counts as unsaved until the link has been sent, so closing after a failure can
  // still raise the question, while closing after a success doesn't. The question has to be
  // rendered in both views for that reason.
  const { close, question } = useGuardedClose({
    hasChanges: text.trim() !== "" && status !== "success",
    isSaving: isSending,
    onClose,
  });

  if (status === "success" || status === "error") {
    // A lost connection also ends in the error status, so it is told apart first; otherwise the
    // user would read that nothing was sent.
    const { icon, title, message, action } = RESULTS[isUnanswered(error) ? "unanswered" : status];
    // The result and the form have different keys, so React mounts a new dialog instead of
    // changing the props of the open one.
    return (
      <ModalPortal>
        <Modal key="result" size="medium" onClose={close}>
          <ModalActionContent
            title={title}
            icon={<Icon source={icon} size="xxlarge" color={DesignToken.ContentBasicDisabled} />}
            actions={
              <Button kind="primary" size="lg" onClick={() => (status === "success" ? onClose() : reset())}>
                {action}
              </Button>
            }
          >
            {message}
          </ModalActionContent>
          {question}
        </Modal>
      </ModalPortal>
    );
  }

  function share() {
    // Reported on the click, before the server has answered, so trying again after a failure
    // reports it again.
    trackInviteDeveloperEmailSent();
    send(emails);
  }

  const footer = (
    <>
      <CopyLinkButton />
      <Button disabled={isSending} onClick={() => onClose()}>
        Cancel
      </Button>
      <Button kind="primary" disabled={emails.length === 0 || Boolean(problem)} loading={isSending} onClick={share}>
        Share by email
      </Button>
    </>
  );
  // Closing by the overlay or the dialog's own control goes through the guarded close, unlike the
  // Cancel button, which leaves at once.
  return (
    <ModalPortal>
      <Modal key="form" title="Share setup link" size="small" footer={footer} closeOnOverlayPress onClose={close}>
        <div className={styles.stack}>
          <Text>Send a secure link to someone who can install the website widget on your site.</Text>
          <Textarea
            id="invite-developer-emails"
            labelText="Enter email addresses"
            description="Use commas to separate multiple emails"
            placeholder="dana@example.com, sam@example.com"
            rows={2}
            autoFocus
            value={text}
            error={Boolean(problem)}
            errorMessage={problem}
            onChange={({ target }) => setText(target.value)}
          />
        </div>
        {question}
      </Modal>
    </ModalPortal>
  );
}
