/*
 * Lets the user pick a sample request, send it with an account ID and a token, and compare the
 * response with the example. The chosen ID determines the path, the texts, the curl command and
 * the example, while the account ID and token are kept apart and survive another choice. A
 * response with an error status is still a response and is shown by `ResponseBlock`; `isError`
 * leads to an alert instead. A second dialog can create a token and puts it into the form.
 */
import { useRef, useState } from "react";
import { Alert } from "@/design-system/alert/Alert";
import { Button } from "@/design-system/button/Button";
import { Heading } from "@/design-system/heading/Heading";
import { Icon } from "@/design-system/icon/Icon";
import { Input } from "@/design-system/input/Input";
import { Modal } from "@/design-system/modal/Modal";
import { ModalPortal } from "@/design-system/modal/ModalPortal";
import { KeyPicker } from "@/design-system/picker/KeyPicker";
import { Text } from "@/design-system/text/Text";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { downloadBlob } from "@/foundation/files/download";
import { AlertCircle } from "@/icons/lib/AlertCircle";
import { ArrowForward } from "@/icons/lib/ArrowForward";
import { FileDownload } from "@/icons/lib/FileDownload";
import { accountQuery } from "@/services/accounts/accounts.get";
import { type SampleResponse, useSendSampleRequest } from "@/services/platform-dashboard/sample-request.send";
import { CodeBlock } from "./CodeBlock";
import styles from "./SampleRequestModal.module.css";
import { SampleTokenModal } from "./SampleTokenModal";
import { findSampleRequest, getStatusText, SAMPLE_REQUESTS, toCurlCommand } from "./sample-requests";

/**
 * Indented by two spaces, for reading as well as for the copied and downloaded text.
 */
const toJson = (value: unknown): string => JSON.stringify(value, null, 2);

/**
 * Splits at 400: a 200 is shown under a tab with its number, a 401 under a header with an icon and
 * the status text, with long lines wrapped. The text on screen, in the clipboard and in the file
 * is the same string.
 */
function ResponseBlock({ response: { status, body } }: { response: SampleResponse }) {
  const code = toJson(body);
  const isSuccess = status < 400;
  const download = (
    <Button
      kind="plain"
      size="sm"
      icon={FileDownload}
      aria-label="Download"
      onClick={() => downloadBlob(new Blob([code], { type: "application/json" }), "response.json")}
    />
  );
  if (isSuccess) {
    return <CodeBlock tab={String(status)} code={code} copyLabel="Copy response" language="json" actions={download} />;
  }
  const header = (
    <>
      <Icon source={AlertCircle} size="small" color={DesignToken.ContentBasicNegative} />
      {getStatusText(status)}
    </>
  );
  return <CodeBlock header={header} code={code} copyLabel="Copy response" language="json" actions={download} wrap />;
}

/** Sends a ready-made request to the public API and shows the response. What was typed ends with the dialog. */
export function SampleRequestModal({ onClose }: { onClose: () => void }) {
  // Suspends until the account is there, so its ID can be the initial value of the field below.
  const { data: me } = accountQuery.useSuspenseQuery();
  // The account ID is only the starting value, and what the user types replaces it.
  const [userName, setUserName] = useState(me.account_id);
  const [token, setToken] = useState("");
  // Has to be an ID that `findSampleRequest` can resolve, because the result is destructured
  // without a check.
  const [requestId, setRequestId] = useState("list_archives");
  // While the token dialog is open, Escape is switched off for this one, so that a key press meant
  // for the upper dialog doesn't close both.
  const [isCreatingToken, setIsCreatingToken] = useState(false);
  // Points at the line that announces the response, so it can be scrolled to.
  const status = useRef<HTMLDivElement>(null);
  const {
    data: response,
    isError,
    isPending,
    mutate,
    reset,
  } = useSendSampleRequest({
    // Runs after a success and after a failure. With `nearest` nothing moves if the line is
    // already in view, and the ref is null when the dialog was closed before the answer came.
    onSettled: () => status.current?.scrollIntoView({ block: "nearest", behavior: "smooth" }),
  });
  // Looked up on each render instead of being stored, so the path that is sent, the curl command
  // and the example can't belong to different requests.
  const request = findSampleRequest(requestId);
  const { label, description, details, path, exampleResponse } = request;

  return (
    <ModalPortal>
      <Modal
        size="xlarge"
        title="Send sample request"
        closeOnEscPress={!isCreatingToken}
        onClose={onClose}
        footer={
          <>
            <Button onClick={onClose}>Cancel</Button>
            <Button
              kind="primary"
              icon={ArrowForward}
              iconPosition="right"
              loading={isPending}
              onClick={() => mutate({ path, userName, token })}
            >
              Send sample request
            </Button>
          </>
        }
      >
        <div className={styles.choice}>
          <KeyPicker
            labelText="Sample request"
            searchMode="never"
            listFullWidth
            disabled={isPending}
            options={SAMPLE_REQUESTS.map(({ id, label: name }) => ({ key: id, name }))}
            selectedKey={requestId}
            onChange={(id) => {
              // The last response or error belongs to the previous request and would otherwise
              // stay above the new example. The picker is disabled while a request is pending, so
              // this doesn't drop one that is still under way.
              reset();
              setRequestId(id);
            }}
          />
          <KeyPicker
            labelText="Endpoint"
            disabled
            options={[{ key: path, name: `POST /${path}` }]}
            selectedKey={path}
            onChange={setRequestId}
          />
        </div>
        <div className={styles.columns}>
          <div className={styles.column}>
            <div>
              <Heading as="h3" size="xs">
                {label}
              </Heading>
              <Text as="div">{description}</Text>
              {details && (
                <Text as="div" size="sm" className={styles.details}>
                  {details}
                </Text>
              )}
            </div>
            <Input
              labelText="Account ID"
              autoComplete="off"
              data-1p-ignore
              value={userName}
              onChange={({ target }) => setUserName(target.value)}
            />
            <Input
              labelText="Personal access token"
              type="password"
              autoComplete="new-password"
              data-1p-ignore
              value={token}
              onChange={({ target }) => setToken(target.value)}
            />
            <div>
              <Button size="sm" onClick={() => setIsCreatingToken(true)}>
                Create token
              </Button>
            </div>
          </div>
          <div className={styles.column}>
            <Text ref={status} as="div" size="sm" role="status" className={styles.status}>
              {response && `Response received: ${getStatusText(response.status)}`}
            </Text>
            {isError && (
              <Alert kind="error" variant="inline" title="The sample request could not be sent">
                Check your connection and try again.
              </Alert>
            )}
            {response && <ResponseBlock response={response} />}
            <CodeBlock header={label} code={toCurlCommand(request)} copyLabel="Copy request" language="curl" />
            <CodeBlock tab="200" code={toJson(exampleResponse)} copyLabel="Copy sample response" language="json" />
          </div>
        </div>
        {isCreatingToken && (
          <SampleTokenModal
            onCreated={(created) => {
              // The user may have typed another account ID in the meantime. It goes back to the
              // current account, so that the ID and the new token are sent as a pair.
              setUserName(me.account_id);
              setToken(created);
            }}
            onClose={() => setIsCreatingToken(false)}
          />
        )}
      </Modal>
    </ModalPortal>
  );
}
