/*
 * Runs the dialogs that turn two-factor authentication on and off. Activation collects the
 * password and the app's code in state and sends both in one request with the token from
 * useTotpToken. Success leads to the recovery codes, a wrong password leads back to the first
 * step, and lost recovery codes restart the setup with a new token. Deactivation needs only the
 * password and closes once its request succeeds. Both dialogs place their content and buttons in
 * one shared form, whose submit handler decides what comes next.
 */
import { type ReactNode, useCallback, useEffect, useState } from "react";
import { Alert } from "@/design-system/alert/Alert";
import { Button } from "@/design-system/button/Button";
import { Checkbox } from "@/design-system/checkbox/Checkbox";
import { Form } from "@/design-system/form/Form";
import { Modal } from "@/design-system/modal/Modal";
import { ModalPortal } from "@/design-system/modal/ModalPortal";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { Text } from "@/design-system/text/Text";
import { useAsyncAction } from "@/design-system/toast/use-async-action";
import { unwrap } from "@/foundation/http/api-client";
import { getErrorMessage } from "@/foundation/http/api-error";
import { logError } from "@/foundation/observability/log-error";
import { accountsClient } from "@/services/accounts/accounts.instance";
import { disableMfa, enableMfa, LostRecoveryCodesError } from "@/services/accounts/accounts.mfa";
import type { TotpToken } from "@/services/accounts/accounts.types";
import styles from "./TwoFactor.module.css";
import { ConfirmPasswordStep, isVerificationCode, SaveRecoveryCodesStep, SetupTwoFactorStep } from "./TwoFactorSteps";

/**
 * The numbers are also shown to the user, as in "Step 2 of 3", with the last one as the total.
 * They must run from 1 without gaps, and SaveBackupCodes must stay the highest.
 */
const TwoFactorSetupStep = { ConfirmPassword: 1, ValidateToken: 2, SaveBackupCodes: 3 };
const { ConfirmPassword, ValidateToken, SaveBackupCodes } = TwoFactorSetupStep;

/**
 * Compared with the whole error message, so it has to match word for word. With any other text the
 * user would stay at the code step.
 */
const WRONG_PASSWORD = "Wrong password provided.";

interface TwoFactorDialogProps {
  footer: ReactNode;
  onSubmit: () => void;
  onClose: (() => void) | undefined;
  hideCloseButton?: boolean;
  children: ReactNode;
}

/**
 * Content and footer share one form, so a submit button in the footer reaches onSubmit. Because of
 * noValidate the browser doesn't stop a submit over an empty required field, and each caller has
 * to check its input itself.
 */
function TwoFactorDialog({ footer, onSubmit, children, ...closing }: TwoFactorDialogProps) {
  return (
    <ModalPortal>
      <Modal title="Two-factor authentication" size="medium" {...closing}>
        <Form noValidate onSubmit={onSubmit}>
          <div className={styles.body}>{children}</div>
          <div className={styles.footer}>{footer}</div>
        </Form>
      </Modal>
    </ModalPortal>
  );
}

/** Undefined while it loads, null after a failure. It holds the secret, so it stays out of the query cache. */
function useTotpToken() {
  const [token, setToken] = useState<TotpToken | null>();
  const renew = useCallback(async () => {
    // Back to the loading state, so that a skeleton replaces the old QR code and Continue stays
    // disabled until the new token is there.
    setToken(undefined);
    try {
      setToken(await unwrap(accountsClient().generateTotpToken()));
    } catch (error) {
      logError("Failed to generate a two-factor token:", error);
      setToken(null);
    }
  }, []);
  // The callback is stable, so this runs on mount and not after each render. The token is
  // requested while the user is still typing the password.
  useEffect(() => void renew(), [renew]);
  return { token, renew };
}

export function ActivateTwoFactorModal({ onClose }: { onClose: () => void }) {
  const { token, renew } = useTotpToken();
  const [step, setStep] = useState(ConfirmPassword);
  const [password, setPassword] = useState("");
  const [code, setCode] = useState("");
  const [backupCodes, setBackupCodes] = useState<string[]>([]);
  const [hasLostCodes, setHasLostCodes] = useState(false);
  const [hasSavedCodes, setHasSavedCodes] = useState(false);
  const { run, isPending } = useAsyncAction();

  // The password from the first step is sent here for the first time, which is why a wrong one
  // shows up only after the code has been entered.
  async function enable({ mfa_token }: TotpToken): Promise<void> {
    try {
      setBackupCodes(await enableMfa({ password, mfa_challenge: code, mfa_token }));
      setStep(SaveBackupCodes);
    } catch (error) {
      if (getErrorMessage(error, "") === WRONG_PASSWORD) setStep(ConfirmPassword);
      // Thrown on, so that run gets to see the failure. A swallowed error would look like a
      // success to it.
      throw error;
    }
  }

  // Returns whether the error was dealt with here. After lost recovery codes the password is kept
  // and the step stays at ValidateToken, so the user only scans the new QR code. The typed code is
  // cleared because it belongs to the old secret.
  function startAnew(error: unknown): boolean {
    if (!(error instanceof LostRecoveryCodesError)) return false;
    setHasLostCodes(true);
    setCode("");
    void renew();
    return true;
  }

  const isLast = step === SaveBackupCodes;
  // All three conditions are computed and the current step picks one. In the second step a token
  // that is loading or has failed blocks Continue, even with six digits typed.
  const canContinue = {
    [ConfirmPassword]: password.trim() !== "",
    [ValidateToken]: Boolean(token) && isVerificationCode(code),
    [SaveBackupCodes]: hasSavedCodes,
  }[step];

  function proceed(): void {
    // The same condition disables the button, but the handler applies it too, so that no submit
    // gets past it.
    if (!canContinue) return;
    if (isLast) onClose();
    else if (step === ConfirmPassword) setStep(ValidateToken);
    else if (token) {
      // In this step canContinue already implies a token. The check before this call narrows the
      // type, since enable takes no null or undefined.
      void run(() => enable(token), {
        successMessage: "Two-factor authentication enabled",
        handleError: startAnew,
        errorMessage: (error) => `Failed to enable two-factor authentication. ${getErrorMessage(error, "")}`,
      });
    }
  }

  const footer = (
    <>
      <Text size="sm" className={styles.progress}>
        Step {step} of {SaveBackupCodes}
      </Text>
      {isLast ? (
        <Checkbox checked={hasSavedCodes} onChange={({ target }) => setHasSavedCodes(target.checked)}>
          I saved the recovery codes
        </Checkbox>
      ) : (
        <Button disabled={isPending} onClick={() => onClose()}>
          Cancel
        </Button>
      )}
      <Button kind="primary" type="submit" loading={isPending} disabled={!canContinue}>
        {isLast ? "Done" : "Continue"}
      </Button>
    </>
  );
  // At the last step onClose is undefined, the close button is hidden and the footer has no
  // Cancel. Done remains, and it waits until the user has ticked that the codes are saved.
  return (
    // Closing while the request runs would lose the recovery codes.
    <TwoFactorDialog
      footer={footer}
      onSubmit={proceed}
      onClose={isLast || isPending ? undefined : onClose}
      hideCloseButton={isLast}
    >
      {step === ConfirmPassword && <ConfirmPasswordStep password={password} onPasswordChange={setPassword} />}
      {step === ValidateToken && hasLostCodes && (
        <Alert kind="warning" variant="inline">
          Two-factor authentication is on, but your recovery codes didn't arrive. To get new ones, scan this QR code. It
          replaces the entry that your app has now.
        </Alert>
      )}
      {step === ValidateToken &&
        (token === undefined ? (
          <SkeletonText animated height={240} />
        ) : (
          <SetupTwoFactorStep mfaData={token?.mfa_data} verificationCode={code} onCodeChange={setCode} />
        ))}
      {isLast && <SaveRecoveryCodesStep backupCodes={backupCodes} />}
    </TwoFactorDialog>
  );
}

export function DeactivateTwoFactorModal({ onClose }: { onClose: () => void }) {
  const [password, setPassword] = useState("");
  const { run, isPending } = useAsyncAction();
  // Trimmed for this check alone. Three spaces count as empty, while a password that begins with a
  // space is sent just as it was typed.
  const isEmpty = password.trim() === "";

  async function deactivate(): Promise<void> {
    if (isEmpty) return;
    const isDone = await run(() => disableMfa(password), {
      successMessage: "Two-factor authentication disabled",
      errorMessage: (error) => `Failed to disable two-factor authentication. ${getErrorMessage(error, "")}`,
    });
    // After a failure the dialog stays open with the password still filled in, so the user can
    // correct it and try again.
    if (isDone) onClose();
  }

  const footer = (
    <>
      <Button disabled={isPending} onClick={() => onClose()}>
        Cancel
      </Button>
      <Button kind="destructive" type="submit" loading={isPending} disabled={isEmpty}>
        Deactivate
      </Button>
    </>
  );
  return (
    <TwoFactorDialog footer={footer} onSubmit={deactivate} onClose={onClose}>
      <ConfirmPasswordStep password={password} onPasswordChange={setPassword} />
    </TwoFactorDialog>
  );
}
