/*
 * Puts together a Lexical editor that takes plain words and chips and submits them as one string.
 * The outer component sets up the skill kind and the editor, and the inner one adds behaviour
 * through effects and plugins that share this editor. Each change of the content is read back as
 * text, and that text drives the submit button, the ghost text and the callbacks. A parent can
 * also write into the editor through the handle, whose changes take the same way back.
 */
import { LexicalComposer } from "@lexical/react/LexicalComposer";
import { useLexicalComposerContext } from "@lexical/react/LexicalComposerContext";
import { ContentEditable } from "@lexical/react/LexicalContentEditable";
import { LexicalErrorBoundary } from "@lexical/react/LexicalErrorBoundary";
import { HistoryPlugin } from "@lexical/react/LexicalHistoryPlugin";
import { RichTextPlugin } from "@lexical/react/LexicalRichTextPlugin";
import { $getRoot, $setSelection, COMMAND_PRIORITY_NORMAL, HISTORY_PUSH_TAG, KEY_ENTER_COMMAND } from "lexical";
import { type Ref, useEffect, useImperativeHandle, useState } from "react";
import { hasEditorFocus } from "@/composer/editor/editor-text";
import { Button } from "@/design-system/button/Button";
import { classNames } from "@/design-system/class-names";
import { keepFocusOnEscape } from "@/design-system/rich-text/escape-handling";
import { $readText, $writeText } from "@/design-system/rich-text/text-form";
import { isComposing } from "@/foundation/keyboard/is-composing";
import { logError } from "@/foundation/observability/log-error";
import { MAX_PROMPT_LENGTH } from "@/foundation/paths/skill-builder-entry";
import { useLatest } from "@/foundation/react/use-latest";
import { ArrowUpward } from "@/icons/lib/ArrowUpward";
import { SkillModeKind } from "@/services/skill-builder/skill-builder.types";
import { CommandChipNode } from "./CommandChipNode";
import styles from "./composer.module.css";
import { openSlashMenuCommand } from "./composer-commands";
import { $appendInsert, type ComposerInsertRequest, resolveComposerInsert } from "./composer-insert";
import { ChipReplacePlugin } from "./menu/ChipReplacePlugin";
import { SlashCommandPlugin } from "./menu/SlashCommandPlugin";
import { $containsTriggerChip, $createPromptLine, registerPromptText } from "./register-prompt-text";
import { SkillKindProvider } from "./SkillKindProvider";
import { KeywordSuggestions } from "./suggestions/KeywordSuggestions";
import { SUGGESTED_TASKS, SUGGESTED_TRIGGERS } from "./suggestions/suggested-items";
import { useCatalogueItems } from "./use-catalogue-items";
import { type GhostTextBinding, useGhostText } from "./use-ghost-text";

export interface SkillPromptComposerHandle {
  /** Replaces all content. The user can undo it. */
  setText: (text: string) => void;
  /** Returns whether there was something to add, or a menu to open. */
  insert: (request: ComposerInsertRequest) => boolean;
  focus: () => void;
  focusAtEnd: () => void;
}

interface SkillPromptComposerProps {
  skillKind: SkillModeKind;
  placeholder?: string;
  /** The prompt can be written, but not submitted. */
  isSubmitBlocked?: boolean;
  /** Has room for some lines from the start. */
  isExpanded?: boolean;
  /** Offers triggers and actions where the sentence goes on with one. */
  showKeywordSuggestions?: boolean;
  /** A prompt that is previewed while there is no text. */
  suggestion?: GhostTextBinding;
  /** Gets the text with each chip as its token. */
  onSubmit: (prompt: string) => void;
  onTextChange?: (text: string) => void;
  onTextLengthChange?: (length: number) => void;
  /**
   * Counts the text form, in which a chip takes up the length of its whole token and not that of
   * its visible label.
   */
  maxLength?: number;
  ref?: Ref<SkillPromptComposerHandle>;
}

/** A text box for what a skill should do, in words and in chips for triggers and actions. */
export function SkillPromptComposer(props: SkillPromptComposerProps) {
  // The inner component has to sit below both providers, since it and its plugins get the editor
  // and the skill kind from context.
  return (
    <SkillKindProvider skillKind={props.skillKind}>
      <LexicalComposer
        initialConfig={{
          namespace: "SkillPrompt",
          nodes: [CommandChipNode],
          theme: { paragraph: styles.line },
          // Logs the error without throwing it again, which lets Lexical try to recover and keep
          // the text.
          onError: (error) => logError("Error in a skill's prompt:", error),
        }}
      >
        <PromptBox {...props} />
      </LexicalComposer>
    </SkillKindProvider>
  );
}

/**
 * Fills the parent's ref with functions that act on the editor directly, without going through
 * props or state.
 */
function useComposerHandle(ref: Ref<SkillPromptComposerHandle> | undefined): void {
  const [editor] = useLexicalComposerContext();
  // Kept in a ref, so that newly loaded items are used without handing the parent a new handle.
  const catalogueItems = useLatest(useCatalogueItems());
  useImperativeHandle(ref, () => {
    const focus = () => editor.focus();
    // Runs a change from outside as its own step in the history, so one undo takes back this
    // change and not the typing before it.
    const change = ($update: () => void) =>
      editor.update(
        () => {
          $update();
          // A selection would pull the focus into the editor. Without one, the caret will be at the end.
          if (!hasEditorFocus(editor)) $setSelection(null);
        },
        { tag: HISTORY_PUSH_TAG },
      );
    return {
      focus,
      focusAtEnd() {
        // Focusing keeps a selection that exists, so the caret has to be moved to the end first.
        editor.update(() => void $getRoot().selectEnd());
        focus();
      },
      setText(text) {
        change(() => {
          $writeText(text, $createPromptLine);
          // Matters only while the editor has the focus; otherwise the change drops the selection
          // again.
          $getRoot().selectEnd();
        });
      },
      insert(request) {
        // Gathers what the decision depends on before anything is changed. For "When it rains "
        // the text ends with whitespace and the last word is "rains"; for an empty prompt the last
        // word is "".
        const state = editor.read(() => {
          const text = $readText();
          return {
            hasTriggerChip: $containsTriggerChip(),
            isEmpty: text === "",
            endsWithWhitespace: /\s$/.test(text),
            lastWord: text.trimEnd().split(/\s/).at(-1) ?? "",
          };
        });
        const action = resolveComposerInsert(state, request, catalogueItems.current);
        if (action.type === "noop") return false;
        // Nothing is inserted here. The result tells whether a listener took the command, so it is
        // false when no menu could react.
        if (action.type === "open-slash") return editor.dispatchCommand(openSlashMenuCommand, undefined);
        change(() => $appendInsert(action));
        return true;
      },
    };
  }, [editor, catalogueItems]);
}

/** Returns the text form of the content. */
function usePromptText(): string {
  const [editor] = useLexicalComposerContext();
  const [text, setText] = useState("");
  // The listener also runs when only the selection moves, but an equal string causes no new
  // render. The state starts as "", which fits an editor that starts empty.
  useEffect(() => editor.registerUpdateListener(({ editorState }) => setText(editorState.read($readText))), [editor]);
  return text;
}

function PromptBox({
  skillKind,
  placeholder = "Describe what should happen",
  isSubmitBlocked = false,
  isExpanded = false,
  showKeywordSuggestions = false,
  suggestion,
  onSubmit,
  onTextChange,
  onTextLengthChange,
  maxLength = MAX_PROMPT_LENGTH,
  ref,
}: SkillPromptComposerProps) {
  const [editor] = useLexicalComposerContext();
  const text = usePromptText();
  // The limit applies to the text before trimming, so spaces at the end count. With a limit of
  // 100, a text of 100 characters can be submitted and one of 101 can't.
  const canSubmit = !isSubmitBlocked && text.trim() !== "" && text.length <= maxLength;
  // Lets handlers that are registered once use the current text and callbacks. Submitting checks
  // the conditions itself, because Enter doesn't pass through the disabled button.
  const latest = useLatest({ submit: () => canSubmit && onSubmit(text.trim()), onTextChange, onTextLengthChange });
  const allowTrigger = skillKind === SkillModeKind.Workspace;
  useComposerHandle(ref);
  useGhostText(suggestion, text);
  // Registers the text rules again when the skill kind starts or stops allowing triggers.
  useEffect(() => registerPromptText(editor, { allowTrigger }), [editor, allowTrigger]);
  useEffect(() => keepFocusOnEscape(editor), [editor]);
  // Also runs on mount, so the parent first hears of an empty text with length 0. Callbacks that
  // change between renders don't trigger it.
  useEffect(() => {
    latest.current.onTextChange?.(text);
    latest.current.onTextLengthChange?.(text.length);
  }, [text, latest]);
  useEffect(
    () =>
      editor.registerCommand(
        KEY_ENTER_COMMAND,
        (event) => {
          // Shift+Enter is left to the editor for a new line, and an Enter that confirms
          // characters in an input method must not submit.
          if (!event || event.shiftKey || isComposing(event)) return false;
          event.preventDefault();
          latest.current.submit();
          // Enter counts as handled even when submitting is blocked, so it adds no line then. A
          // selected chip gets the key earlier, through its higher priority.
          return true;
        },
        COMMAND_PRIORITY_NORMAL,
      ),
    [editor, latest],
  );

  // The first typed character hides the preview. While it shows, the placeholder gives way, so the
  // two never overlap.
  const ghostText = text === "" ? suggestion?.ghostText : undefined;
  // The ghost text is keyed by its content, so another suggestion gets a new element instead of
  // changing the old one. It is hidden from screen readers because it isn't part of the prompt.
  return (
    <div className={classNames(styles.composer, isExpanded && styles["composer--expanded"])}>
      <div className={styles.text}>
        <RichTextPlugin
          contentEditable={
            <ContentEditable
              className={styles.input}
              aria-label="Describe your skill"
              aria-multiline
              aria-placeholder={placeholder}
              placeholder={() => (ghostText ? null : <div className={styles.placeholder}>{placeholder}</div>)}
            />
          }
          ErrorBoundary={LexicalErrorBoundary}
        />
        {ghostText && (
          <div
            key={ghostText}
            aria-hidden
            className={classNames(
              styles.ghost,
              suggestion?.isLeaving && styles["ghost--leaving"],
              suggestion?.isAccepting && styles["ghost--accepting"],
            )}
          >
            {ghostText}
          </div>
        )}
      </div>
      {showKeywordSuggestions && (
        <KeywordSuggestions
          allowTrigger={allowTrigger}
          triggerKeys={SUGGESTED_TRIGGERS}
          taskKeys={SUGGESTED_TASKS[skillKind]}
        />
      )}
      <Button
        kind="primary"
        size="sm"
        icon={ArrowUpward}
        aria-label="Create skill"
        className={styles.submit}
        disabled={!canSubmit}
        onClick={() => latest.current.submit()}
      />
      <HistoryPlugin />
      <SlashCommandPlugin />
      <ChipReplacePlugin />
    </div>
  );
}
