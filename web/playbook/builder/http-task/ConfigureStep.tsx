/*
 * Lets the user choose the method, type the URL and fill in the advanced parts of an HTTP request,
 * all on one shared draft. A single validator watches that draft: its `field` function serves the
 * URL here and the inputs of the advanced section, and its `hasErrors` decides whether the user
 * can continue. The step holds no state of its own.
 */
import { Button } from "@/design-system/button/Button";
import { passFocusOn } from "@/design-system/focus/focus-return";
import { KeyPicker } from "@/design-system/picker/KeyPicker";
import { Text } from "@/design-system/text/Text";
import { ArrowForward } from "@/icons/lib/ArrowForward";
import type { VariableSource } from "@/services/skill-builder/variable-source";
import { VariableTagEditor } from "../variables/VariableTagEditor";
import { AdvancedSetup } from "./AdvancedSetup";
import { useHttpTaskDraft } from "./HttpTaskDraftProvider";
import styles from "./http-task.module.css";
import { getAddress, HTTP_METHODS, type HttpMethod } from "./http-task-draft";
import { useHttpTaskValidator } from "./use-http-task-validator";

/**
 * Built once at module level, since the list doesn't depend on props. The picker hands back the
 * bare key, which is what the draft stores as its method.
 */
const METHODS = Object.entries(HTTP_METHODS).map(([key, description]) => ({ key, name: `${key} • ${description}` }));

interface ConfigureStepProps {
  variableSources: readonly VariableSource[];
  onContinue: () => void;
}

/** Where the request is set up. */
export function ConfigureStep({ variableSources, onContinue }: ConfigureStepProps) {
  const { draft, setMethod, applyUrlInput } = useHttpTaskDraft();
  const { hasErrors, field } = useHttpTaskValidator({ draft, variableSources });
  // The URL's error is filed under `baseUrl`, but the editor shows the whole address put together
  // from the draft. Text typed there can also change the parameters: `?number=` yields a parameter
  // row with the key `number`.
  const address = field("baseUrl");
  return (
    <div className={styles.step}>
      <KeyPicker
        size="compact"
        searchMode="never"
        required
        listFullWidth
        labelText="Method"
        options={METHODS}
        selectedKey={draft.method}
        onChange={(method) => setMethod(method as HttpMethod)}
      />
      <div className={styles.address}>
        <Text as="div" size="sm" semiBold>
          URL
        </Text>
        <VariableTagEditor
          singleLine
          namespace="configure-task-address"
          ariaLabel="URL"
          placeholder="https://api.example.com/orders/status"
          variableSources={variableSources}
          value={getAddress(draft)}
          errorMessage={address.error}
          onChange={applyUrlInput}
          onBlur={address.onBlur}
        />
      </div>
      <AdvancedSetup variableSources={variableSources} field={field} />
      <div className={styles.footer}>
        <Button
          kind="primary"
          size="sm"
          icon={ArrowForward}
          iconPosition="right"
          disabled={hasErrors}
          onClick={passFocusOn(onContinue)}
        >
          Continue
        </Button>
      </div>
    </div>
  );
}
