/*
 * Provides the content of the two-factor dialogs: the password prompt, the setup of the
 * authentication app and the recovery codes. Password and verification code belong to the parent,
 * which passes them in and gets each change back through a callback. The steps themselves keep
 * only what concerns the display, such as an error text or whether the secret is shown. The code
 * check is exported, so the message at the field and the parent's Continue button follow the same
 * rule.
 */
import { useState } from "react";
import { Button } from "@/design-system/button/Button";
import { Flex } from "@/design-system/flex/Flex";
import { Input } from "@/design-system/input/Input";
import { QrCode } from "@/design-system/qr-code/QrCode";
import { Text } from "@/design-system/text/Text";
import { useCopyToClipboard } from "@/foundation/files/clipboard";
import { downloadBlob } from "@/foundation/files/download";
import { logError } from "@/foundation/observability/log-error";
import { Check } from "@/icons/lib/Check";
import { ContentCopy } from "@/icons/lib/ContentCopy";
import { FileDownload } from "@/icons/lib/FileDownload";
import type { TotpToken } from "@/services/accounts/accounts.types";
import styles from "./TwoFactor.module.css";

const COPIED_DURATION = 2000;

/**
 * Accepts exactly six digits and nothing around them: "012345" passes, while "12345" and "123 456"
 * don't. The code stays a string, since a number would lose its leading zeros.
 */
export const isVerificationCode = (code: string): boolean => /^\d{6}$/.test(code);

interface ConfirmPasswordStepProps {
  password: string;
  onPasswordChange: (password: string) => void;
}

export function ConfirmPasswordStep({ password, onPasswordChange }: ConfirmPasswordStepProps) {
  return (
    <>
      <Text>Enter your password to confirm identity</Text>
      <Input
        type="password"
        autoComplete="current-password"
        labelText="Password"
        placeholder="Enter password"
        required
        autoFocus
        value={password}
        onChange={({ target }) => onPasswordChange(target.value)}
      />
    </>
  );
}

interface SetupTwoFactorStepProps {
  mfaData: TotpToken["mfa_data"];
  verificationCode: string;
  onCodeChange: (code: string) => void;
}

export function SetupTwoFactorStep({ mfaData, verificationCode, onCodeChange }: SetupTwoFactorStepProps) {
  const [showsSecret, setShowsSecret] = useState(false);
  // Holds two kinds of message, one about an incomplete code and one about a failed copy. Both
  // appear at the code input, and the next change there replaces either.
  const [error, setError] = useState<string>();
  const { isCopied, copyText } = useCopyToClipboard({ copiedDuration: COPIED_DURATION });
  // Stands after the hooks, whose order must be the same on each render. The data is missing when
  // the parent's token request has failed and its token is null.
  if (!mfaData) return <Text bold>Error generating code</Text>;

  // Typing "123 456" hands "123456" to the parent and clears the error. Typing "123" hands over
  // "123" and shows the message. Before the first change there is no error, so an untouched field
  // isn't marked.
  function handleChange(text: string): void {
    // Apps show the code in two groups.
    const code = text.replaceAll(" ", "");
    // Incomplete codes are passed on too, because the input displays what the parent hands back.
    // Holding them back would make typing impossible.
    onCodeChange(code);
    setError(isVerificationCode(code) ? undefined : "The code has 6 digits.");
  }

  return (
    <>
      <div>
        <Text as="div" bold>
          1. Download the authentication app on your phone or tablet
        </Text>
        <Text>It can be Google Authenticator or similar app</Text>
      </div>
      <div className={styles.step}>
        <Text bold>2. Scan the QR code using the app</Text>
        <QrCode value={mfaData.url} level="H" size={150} />
        {showsSecret ? (
          <div>
            <Text size="sm">Enter this code manually</Text>
            <Flex alignItems="center" gap="var(--spacing-1)">
              <code className={styles.secret}>{mfaData.secret}</code>
              <Button
                kind="plain"
                size="xs"
                icon={isCopied ? Check : ContentCopy}
                aria-label={isCopied ? "Copied" : "Copy code"}
                onClick={() => copyText(mfaData.secret).catch(() => setError("Failed to copy to clipboard"))}
              />
            </Flex>
          </div>
        ) : (
          <Button kind="link-light" onClick={() => setShowsSecret(true)}>
            Can't scan the QR code?
          </Button>
        )}
      </div>
      <Text bold>3. Enter the verification code from your app</Text>
      <Input
        labelText="Verification code"
        placeholder="Enter 6-digit code"
        inputMode="numeric"
        autoComplete="one-time-code"
        required
        autoFocus
        value={verificationCode}
        error={error !== undefined}
        errorMessage={error}
        onChange={({ target }) => handleChange(target.value)}
      />
    </>
  );
}

export function SaveRecoveryCodesStep({ backupCodes }: { backupCodes: string[] }) {
  const { isCopied, copyText } = useCopyToClipboard({ copiedDuration: COPIED_DURATION });

  function download(): void {
    // Puts one code on each line. With native endings the browser turns each "\r\n" into the line
    // break of the user's system, so the file reads well in plain text editors there.
    const file = new Blob([backupCodes.join("\r\n")], { type: "text/plain", endings: "native" });
    downloadBlob(file, "2fa-recoverycodes.txt");
  }

  // The codes stay listed in the dialog after a failure, so copying by hand remains possible.
  function handleCopyFailure(error: unknown): void {
    logError("Failed to copy the recovery codes:", error);
    alert("Failed to copy to clipboard. Please try again or copy manually.");
  }

  // Each code is also its React key, so the list must not contain duplicates. Copying joins the
  // codes with spaces into one line, unlike the download.
  return (
    <>
      <Text>
        If you lose access to your authentication app, these codes will enable you to log in. Each code can be used only
        once. Save the recovery codes in a safe place.
      </Text>
      <ul aria-label="Recovery codes" className={styles.codes}>
        {backupCodes.map((code) => (
          <li key={code}>{code}</li>
        ))}
      </ul>
      <Flex gap="var(--spacing-2)">
        <Button size="sm" icon={FileDownload} onClick={download}>
          Download
        </Button>
        <Button
          size="sm"
          icon={isCopied ? Check : ContentCopy}
          onClick={() => copyText(backupCodes.join(" ")).catch(handleCopyFailure)}
        >
          {isCopied ? "Copied!" : "Copy"}
        </Button>
      </Flex>
    </>
  );
}
