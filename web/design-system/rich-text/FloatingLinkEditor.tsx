import { autoUpdate, flip, offset, shift, useFloating } from "@floating-ui/react";
import { $isLinkNode } from "@lexical/link";
import { useLexicalComposerContext } from "@lexical/react/LexicalComposerContext";
import { mergeRegister } from "@lexical/utils";
import { $getNodeByKey, $getSelection, BLUR_COMMAND, COMMAND_PRIORITY_LOW, FOCUS_COMMAND } from "lexical";
import { type FocusEvent, type KeyboardEvent, type MouseEvent, useEffect, useRef, useState } from "react";
import { isComposing } from "@/foundation/keyboard/is-composing";
import { safeLink } from "@/foundation/links/safe-link";
import { Check } from "@/icons/lib/Check";
import { Close } from "@/icons/lib/Close";
import { Delete } from "@/icons/lib/Delete";
import { Edit } from "@/icons/lib/Edit";
import { Button } from "../button/Button";
import { FieldError } from "../field/FieldError";
import { Input } from "../input/Input";
import { Link } from "../link/Link";
import styles from "./FloatingLinkEditor.module.css";
import { $getSelectedLink, OPEN_LINK_EDITOR_COMMAND, removeLink } from "./link-handling";
import { normalizeLinkUrl, sanitizeLinkUrl, validateLinkUrl } from "./link-url";

interface SelectedLink {
  key: string;
  address: string;
}

/** The placeholder URL of a new link. */
const UNSET = sanitizeLinkUrl();

/** Some browsers don't focus a button that is clicked, so the form would seem to have been left. */
const keepFocus = (event: MouseEvent) => event.target instanceof HTMLInputElement || event.preventDefault();

/** Shows and edits the URL of the link at the caret. */
export function FloatingLinkEditor() {
  const [editor] = useLexicalComposerContext();
  const [link, setLink] = useState<SelectedLink | null>(null);
  const [isFocused, setIsFocused] = useState(false);
  const [isEditing, setIsEditing] = useState(false);
  const { refs, floatingStyles } = useFloating({
    open: link !== null,
    strategy: "fixed",
    // The toolbar is below the text.
    placement: "top-start",
    middleware: [offset(4), flip({ padding: 8 }), shift({ padding: 8 })],
    whileElementsMounted: autoUpdate,
  });

  useEffect(() => {
    const watchFocus = (isNowFocused: boolean) => {
      setIsFocused(isNowFocused);
      return false;
    };
    return mergeRegister(
      editor.registerUpdateListener(({ editorState }) => {
        const node = editorState.read($getSelectedLink);
        const selected = node && { key: node.getKey(), address: editorState.read(() => node.getURL()) };
        setLink((last) => (last?.key === selected?.key && last?.address === selected?.address ? last : selected));
        if (!selected) setIsEditing(false);
        refs.setReference(selected && editor.getElementByKey(selected.key));
      }),
      editor.registerCommand(
        OPEN_LINK_EDITOR_COMMAND,
        () => {
          setIsEditing(true);
          return true;
        },
        COMMAND_PRIORITY_LOW,
      ),
      editor.registerCommand(FOCUS_COMMAND, () => watchFocus(true), COMMAND_PRIORITY_LOW),
      editor.registerCommand(BLUR_COMMAND, () => watchFocus(false), COMMAND_PRIORITY_LOW),
    );
  }, [editor, refs]);

  if (!link || !(isFocused || isEditing)) return null;

  function finish() {
    setIsEditing(false);
    // The editor focuses itself only later, when a dialog has already taken the focus that the form loses.
    editor.getRootElement()?.focus({ preventScroll: true });
    editor.focus();
  }

  function save(address: string) {
    editor.update(() => {
      const node = link && $getNodeByKey(link.key);
      if (!$isLinkNode(node)) return;
      node.setURL(address);
      // A new link's text is selected, and what is typed next would replace it.
      if (!$getSelection()?.isCollapsed()) node.selectEnd();
    });
    finish();
  }

  function cancel() {
    // A link that never got a URL leads nowhere.
    if (link?.address === UNSET) removeLink(editor, link.key);
    finish();
  }

  const remove = () => {
    removeLink(editor, link.key);
    finish();
  };
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it only leaves the caret where it is.
    <div ref={refs.setFloating} className={styles.panel} style={floatingStyles} onMouseDown={keepFocus}>
      {isEditing ? (
        // A new link's form begins empty, for a URL that is pasted.
        <LinkForm key={link.key} address={link.address === UNSET ? "" : link.address} onSave={save} onCancel={cancel} />
      ) : (
        <div className={styles["link-view"]}>
          <Link
            href={safeLink(link.address, { inMessage: true }) ?? undefined}
            target="_blank"
            rel="noopener noreferrer"
            className={styles["link-view__address"]}
          >
            {link.address}
          </Link>
          <Button kind="plain" size="xs" icon={Edit} aria-label="Edit link" onClick={() => setIsEditing(true)} />
          <Button kind="plain" size="xs" icon={Delete} aria-label="Remove link" onClick={remove} />
        </div>
      )}
    </div>
  );
}

interface LinkFormProps {
  address: string;
  onSave: (address: string) => void;
  onCancel: () => void;
}

function LinkForm({ address, onSave, onCancel }: LinkFormProps) {
  const [text, setText] = useState(address);
  const [error, setError] = useState<string | null>(null);
  const isDone = useRef(false);

  function submit() {
    const message = validateLinkUrl(text);
    setError(message);
    if (message) return;
    isDone.current = true;
    onSave(sanitizeLinkUrl(normalizeLinkUrl(text)));
  }

  function cancel() {
    if (isDone.current) return;
    isDone.current = true;
    onCancel();
  }

  function handleKeyDown(event: KeyboardEvent) {
    if (isComposing(event) || (event.key !== "Enter" && event.key !== "Escape")) return;
    // Keep the key from reaching the surrounding form or dialog.
    event.preventDefault();
    event.stopPropagation();
    if (event.key === "Escape") cancel();
    else submit();
  }

  // Leaving the editor discards a link that has no URL yet.
  const handleBlur = ({ currentTarget, relatedTarget }: FocusEvent) =>
    !currentTarget.contains(relatedTarget) && cancel();

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it only watches whether its content has focus.
    <div onBlur={handleBlur}>
      <div className={styles["link-editor__row"]}>
        <Input
          autoFocus
          inputSize="sm-inline"
          aria-label="Address"
          placeholder="https://example.com"
          value={text}
          error={error !== null}
          onChange={({ target }) => {
            setText(target.value);
            setError(null);
          }}
          onKeyDown={handleKeyDown}
        />
        <Button kind="plain" size="xs" icon={Check} aria-label="Save link" onClick={submit} />
        <Button kind="plain" size="xs" icon={Close} aria-label="Cancel" onClick={cancel} />
      </div>
      {error && <FieldError>{error}</FieldError>}
    </div>
  );
}
