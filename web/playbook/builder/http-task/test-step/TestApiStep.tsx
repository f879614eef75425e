/*
 * Lets the user fill in example values, test the request and save it once a test has succeeded.
 * The component holds no state itself: a hook supplies the variables with their values and errors
 * and the status of the test, and the inputs and buttons call back into that hook. One primary
 * button serves both phases, testing until the status is a success and saving from then on. While
 * a test runs, the values can't be changed and Back is disabled.
 */
import { Alert } from "@/design-system/alert/Alert";
import { Button } from "@/design-system/button/Button";
import { passFocusOn } from "@/design-system/focus/focus-return";
import { Input } from "@/design-system/input/Input";
import { Text } from "@/design-system/text/Text";
import { ArrowBack } from "@/icons/lib/ArrowBack";
import type { VariableSource } from "@/services/skill-builder/variable-source";
import styles from "../http-task.module.css";
import type { HttpTaskDraft } from "../http-task-draft";
import { TestErrorAlert } from "./TestErrorAlert";
import { useTestApiStep } from "./use-test-api-step";

interface TestApiStepProps {
  draft: HttpTaskDraft;
  interactionId: string;
  variableSources: readonly VariableSource[];
  /**
   * Returns to the setup of the request. The draft lives in the provider above both steps, so it
   * is still there.
   */
  onBack: () => void;
}

/** Where the request is tried out before it is saved. */
export function TestApiStep({ onBack, ...task }: TestApiStepProps) {
  // A variable may have no entry in values yet. Its input then falls back to an empty text, which
  // keeps it controlled by React from the first render.
  const { variables, values, errors, status, isRunning, setValue, runTest, save } = useTestApiStep(task);
  // False without a status and after an error too, so a failed test leaves the button ready for
  // another try.
  const isDone = status?.kind === "success";
  // The two result regions below stay in the page even while they are empty, because screen
  // readers announce a change inside an existing live region more reliably than a region that is
  // inserted with its text. A success is announced politely as a status, an error at once as an
  // alert.
  return (
    <section aria-label="Test API step" className={styles.step}>
      <Text as="div">
        {variables.length > 0
          ? "Enter example values and test the webhook to make sure it returns the expected data before you proceed."
          : "Test the webhook to make sure it returns the expected data before you proceed."}
      </Text>
      {variables.map(({ name, displayName }) => (
        <div key={name} className={styles.variable}>
          <Input
            disabled
            inputSize="sm"
            value={displayName}
            title={displayName}
            aria-label={`Variable key: ${displayName}`}
          />
          <Input
            inputSize="sm"
            autoComplete="off"
            placeholder="Enter value"
            aria-label={`Variable value for ${displayName}`}
            value={values[name] ?? ""}
            disabled={isRunning}
            error={name in errors}
            errorMessage={errors[name]}
            onChange={(event) => setValue(name, event.target.value)}
          />
        </div>
      ))}
      <div role="status" className={styles.result}>
        {isDone && (
          <Alert kind="success" variant="inline">
            {status.message}
          </Alert>
        )}
      </div>
      <div role="alert" className={styles.result}>
        {status?.kind === "error" && <TestErrorAlert message={status.message} responseBody={status.responseBody} />}
      </div>
      <div className={styles.footer}>
        <Button kind="text" size="sm" icon={ArrowBack} disabled={isRunning} onClick={passFocusOn(onBack)}>
          Back
        </Button>
        <Button kind="primary" size="sm" loading={isRunning} onClick={isDone ? save : runTest}>
          {isDone ? "Save" : "Test and Continue"}
        </Button>
      </div>
    </section>
  );
}
