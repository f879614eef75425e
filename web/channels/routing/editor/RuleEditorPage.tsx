/*
 * Surrounds a rule editor with what it needs before and around its form. The loader holds the
 * editor back until the rule is there, then keeps it open for good. The page hands the state of
 * `RuleSave` to the header and adds the name's error, which depends on both the save attempts and
 * whether the field was left.
 */
import { type ComponentProps, type ReactNode, Suspense, useState } from "react";
import { RouteButton } from "@/design-system/button/RouteButton";
import { DiscardChangesModal } from "@/design-system/discard-changes-modal/DiscardChangesModal";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { Icon } from "@/design-system/icon/Icon";
import { ListState } from "@/design-system/list/ListState";
import { Page, PageLayout } from "@/design-system/page/Page";
import { Search } from "@/icons/lib/Search";
import { ChatRoutingStrings } from "../chat-routing-strings";
import { RuleEditorHeader } from "./RuleEditorHeader";
import { useRuleNameValidation } from "./use-rule-name-validation";
import type { RuleSave } from "./use-rule-save";

const strings = ChatRoutingStrings.editor;

interface RuleEditorLoaderProps {
  backPath: string;
  /** What the form can't start without. */
  query: NonNullable<ComponentProps<typeof ListState>["query"]>;
  /**
   * Matters only until the editor has opened; turning true later changes nothing.
   */
  isMissing: boolean;
  children: ReactNode;
}

/**
 * Renders an editor once its rule is known, or else why there is none. An open editor stays when a teammate deletes its
 * rule, with everything that has been typed.
 */
export function RuleEditorLoader({ backPath, query, isMissing, children }: RuleEditorLoaderProps) {
  const [isOpen, setIsOpen] = useState(false);
  // Setting state while rendering makes React discard this pass and render again at once, so the
  // not-found page below never flashes up. The `!isOpen` check stops that from looping, and
  // nothing sets the flag back to false.
  if (!isOpen && query.data !== undefined && !isMissing) setIsOpen(true);
  if (isOpen) return <Suspense>{children}</Suspense>;
  // Nothing is shown while loading. What remains below is a failed query or a missing rule.
  if (query.data === undefined && !query.isError) return null;
  const notFound = (
    <EmptyState
      centered
      icon={<Icon source={Search} />}
      title={strings.notFound}
      actions={<RouteButton to={backPath}>{strings.backToList}</RouteButton>}
    />
  );
  // There are no rows to list: with a count of 0, `ListState` is here for its error and empty
  // states.
  return (
    <Page title={ChatRoutingStrings.pageTitle} back={{ to: backPath, label: strings.closeAriaLabel }}>
      <ListState query={query} count={0} empty={notFound} errorTitle={ChatRoutingStrings.loadError}>
        {null}
      </ListState>
    </Page>
  );
}

interface RuleEditorPageProps {
  backPath: string;
  save: RuleSave;
  ruleName: string;
  onRuleNameChange: (name: string) => void;
  onForceValidate: () => void;
  children: ReactNode;
}

/** The frame of both rule editors: name, save button, and the question before leaving unsaved changes. */
export function RuleEditorPage({ save, onForceValidate, children, ...header }: RuleEditorPageProps) {
  const { isNew, submitCount, isDirty, isFormValid, isProcessing } = save;
  // A new rule's name isn't flagged straight away. The error waits for a blur, a forced validation
  // or a first save attempt, which raises `submitCount` above 0.
  const { ruleNameError, markNameTouched } = useRuleNameValidation({ description: header.ruleName, submitCount });
  return (
    <PageLayout
      width="form-md"
      header={
        <RuleEditorHeader
          {...header}
          {...{ isNew, isDirty, isFormValid, isProcessing, ruleNameError }}
          title={isNew ? strings.newTitle : strings.editTitle}
          saveLabel={isNew ? strings.saveNew : strings.saveEdit}
          onRuleNameBlur={markNameTouched}
          onSave={save.handleSave}
          onForceValidate={() => {
            // The name's touched flag lives in this component, outside the form in `children`, so
            // it has to be marked separately from the form's own fields.
            markNameTouched();
            onForceValidate();
          }}
        />
      }
    >
      {children}
      <DiscardChangesModal hasUnsavedChanges={isDirty} description={strings.discardChanges.body} />
    </PageLayout>
  );
}
