/*
 * Renders the bar above a rule's form, with a close button, the name field and the save button. It
 * holds no form data: the name, its error and the save flags arrive as props, while edits, blurs
 * and saves leave through callbacks. The save button doubles as a guide, since approaching it
 * while the form has errors asks the form to reveal them.
 */
import { useEffect, useId, useRef } from "react";
import { useNavigate } from "react-router";
import { Button } from "@/design-system/button/Button";
import { classNames } from "@/design-system/class-names";
import { Heading } from "@/design-system/heading/Heading";
import { Icon } from "@/design-system/icon/Icon";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { useMountEffect } from "@/foundation/react/use-mount-effect";
import { Close } from "@/icons/lib/Close";
import { Edit } from "@/icons/lib/Edit";
import { ChatRoutingStrings } from "../chat-routing-strings";
import styles from "./RuleEditor.module.css";

const strings = ChatRoutingStrings.editor;

interface RuleNameProps {
  isNew: boolean;
  ruleName: string;
  ruleNameError: string | undefined;
  onRuleNameChange: (text: string) => void;
  onRuleNameBlur: () => void;
}

interface SaveProps {
  saveLabel: string;
  isProcessing: boolean;
  isDirty: boolean;
  isFormValid: boolean;
  onSave: () => void;
  /** Asks the form to show why it can't be saved. */
  onForceValidate: () => void;
}

interface RuleEditorHeaderProps extends RuleNameProps, SaveProps {
  backPath: string;
  /** The page's heading for assistive technology; everybody else sees the rule's name. */
  title: string;
}

/**
 * Name and save props are spread onto both children, and each takes what it declares. Closing
 * simply navigates; the question about unsaved changes comes from the modal that `RuleEditorPage`
 * renders.
 */
export function RuleEditorHeader({ backPath, title, ...props }: RuleEditorHeaderProps) {
  const navigate = useNavigate();
  return (
    <div className={styles.header}>
      <h1 className={styles.hidden}>{title}</h1>
      <Button
        kind="plain"
        size="sm"
        icon={Close}
        aria-label={strings.closeAriaLabel}
        onClick={() => navigate(backPath)}
      />
      <RuleNameInput {...props} />
      <SaveButton {...props} />
    </div>
  );
}

function RuleNameInput({ isNew, ruleName, ruleNameError, onRuleNameChange, onRuleNameBlur }: RuleNameProps) {
  // Connects the input to the message in the tooltip, so assistive technology can read the error
  // along with the field. The input refers to it only while there is an error.
  const errorId = useId();
  const inputRef = useRef<HTMLInputElement>(null);
  // Runs on mount only, so later renders can't move the focus or reselect the text while somebody
  // types.
  useMountEffect(() => {
    // What is typed takes the place of the name that is suggested.
    if (!isNew) return;
    inputRef.current?.focus();
    inputRef.current?.select();
  });
  // The error alone controls visibility. With hover switched off, the message stays for as long as
  // the name has an error to show.
  return (
    <Tooltip
      kind="validation"
      placement="bottom-start"
      triggerOnHover={false}
      isVisible={Boolean(ruleNameError)}
      triggerClassName={styles["name-anchor"]}
      triggerRenderer={
        <label className={classNames(styles.name, ruleNameError && styles["name--error"])}>
          <Heading
            as="span"
            size="xs"
            className={styles.name__sizer}
            data-text={ruleName || strings.ruleNamePlaceholder}
          >
            <input
              ref={inputRef}
              className={styles.name__input}
              aria-label={strings.ruleNameAriaLabel}
              aria-invalid={Boolean(ruleNameError)}
              aria-describedby={ruleNameError && errorId}
              placeholder={strings.ruleNamePlaceholder}
              value={ruleName}
              onChange={({ target }) => onRuleNameChange(target.value)}
              onBlur={onRuleNameBlur}
            />
          </Heading>
          <Icon source={Edit} size="small" />
        </label>
      }
    >
      <span id={errorId}>{ruleNameError}</span>
    </Tooltip>
  );
}

function SaveButton({ saveLabel, isProcessing, isDirty, isFormValid, onSave, onForceValidate }: SaveProps) {
  // An unchanged form doesn't count as needing a fix, even if it is invalid, and neither does one
  // that is being saved.
  const needsFixing = isDirty && !isFormValid && !isProcessing;
  // Limits forced validation to once per invalid spell. Pointing at the button and then focusing
  // it calls `onForceValidate` once; when the form becomes valid the effect clears the flag, so
  // the next invalid spell can trigger it again. A ref is enough because nothing rendered depends
  // on it.
  const hasForcedValidation = useRef(false);
  useEffect(() => {
    if (!needsFixing) hasForcedValidation.current = false;
  }, [needsFixing]);

  // Called from the wrapper, not the button, because the button is disabled in exactly the state
  // where this has work to do.
  function showErrors() {
    if (!needsFixing || hasForcedValidation.current) return;
    hasForcedValidation.current = true;
    onForceValidate();
  }

  // One value both disables the button and explains why, so it is never disabled here without a
  // tooltip. Saving clears it: unchanged values with `isProcessing` true give `false`, and the
  // button shows its loading state instead of a hint.
  const hint = needsFixing ? strings.fixErrorsToSave : !isDirty && !isProcessing && strings.noChangesToSave;
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it only watches who approaches the button.
    <div className={styles.save} onPointerEnter={showErrors} onFocus={showErrors}>
      <Button
        kind="primary"
        size="sm"
        loading={isProcessing}
        disabled={Boolean(hint)}
        tooltipContent={hint || undefined}
        tooltipProps={{ placement: "bottom-end" }}
        onClick={onSave}
      >
        {saveLabel}
      </Button>
    </div>
  );
}
