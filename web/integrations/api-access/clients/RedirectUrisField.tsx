/*
 * Edits the redirect URIs of an OAuth client as two bound form fields: the list of added URIs and
 * the draft being typed. Pressing Enter in the input, pressing Add and moving focus out of the
 * group all end in the same add step, which trims the draft, checks it with findProblem and then
 * either shows the problem or moves the draft into the list. Only the problem text is local state;
 * the list and the draft belong to the form, so its schema judges both on submit.
 */
import { type KeyboardEvent, useId, useRef, useState } from "react";
import type { Control } from "react-hook-form";
import { Button } from "@/design-system/button/Button";
import { FieldError } from "@/design-system/field/FieldError";
import { passFocusOn } from "@/design-system/focus/focus-return";
import { afterPress } from "@/design-system/form/after-press";
import { useBoundField } from "@/design-system/form/bound-fields";
import { Input } from "@/design-system/input/Input";
import { Text } from "@/design-system/text/Text";
import { isComposing } from "@/foundation/keyboard/is-composing";
import { Add } from "@/icons/lib/Add";
import { Delete } from "@/icons/lib/Delete";
import styles from "./Clients.module.css";
import { type ClientFormValues, MAX_REDIRECT_URIS, redirectUri } from "./client-schema";

/**
 * Applied through the input's maxLength, so it counts the text as typed, before add trims it.
 */
const MAX_LENGTH = 100;

/** Why the URI can't be added, if so. */
function findProblem(uri: string, added: readonly string[]): string | undefined {
  // The limit comes first, so with ten URIs in the list an invalid or repeated one is also
  // answered with the limit message.
  if (added.length >= MAX_REDIRECT_URIS) return `You can add up to ${MAX_REDIRECT_URIS} redirect URIs.`;
  // safeParse returns the error instead of throwing it, and the rule is the one the whole form is
  // checked with, so a URI accepted here also passes there.
  const { error } = redirectUri.safeParse(uri);
  if (error) return error.issues[0]?.message ?? "Enter a valid URL.";
  // The comparison is exact: the same address with and without a trailing slash counts as two
  // URIs.
  return added.includes(uri) ? "This redirect URI is already added." : undefined;
}

export function RedirectUrisField({
  control,
  disabled,
}: {
  control: Control<ClientFormValues, unknown, unknown>;
  disabled: boolean;
}) {
  const {
    value: uris,
    onChange,
    validation,
  } = useBoundField<ClientFormValues, string[]>({
    control,
    name: "redirectUris",
  });
  // Kept in the form and not in local state, so that a draft the schema refuses holds back the
  // submit instead of being lost unnoticed.
  const { value: draft, onChange: setDraft } = useBoundField<ClientFormValues, string>({
    control,
    name: "newRedirectUri",
  });
  const [problem, setProblem] = useState<string>();
  const titleId = useId();
  const inputRef = useRef<HTMLInputElement>(null);
  // A full list disables both the input and the Add button; removing one URI enables them again.
  const isFull = uris.length >= MAX_REDIRECT_URIS;

  function add(): void {
    const uri = draft.trim();
    // A blank draft is no mistake: leaving the group with nothing typed must not show an error.
    if (!uri) return;
    const found = findProblem(uri, uris);
    // Set even when nothing was found, which clears an earlier message.
    setProblem(found);
    if (found) return;
    onChange([...uris, uri]);
    // Reached only after the URI was added; a refused draft stays in the input to be corrected.
    setDraft("");
  }

  function handleKeyDown(event: KeyboardEvent): void {
    // An Enter that confirms a candidate in an input method editor belongs to the composition and
    // must not add a half-typed URI.
    if (event.key !== "Enter" || isComposing(event)) return;
    add();
    // Ctrl+Enter and Cmd+Enter submit the form.
    if (!event.ctrlKey && !event.metaKey) event.preventDefault();
  }

  // Focus goes from the button to the input, both inside the group, so the group's blur handler
  // does not add the draft a second time.
  function addByButton(): void {
    // To correct this one or to enter the next.
    inputRef.current?.focus();
    add();
  }

  // The blur handler on the group adds the draft only when focus goes outside it: moving from the
  // input to a Remove button does nothing. When focus goes nowhere, relatedTarget is null,
  // contains returns false and the draft is added as well.
  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset's legend can't hold the description.
    <div
      role="group"
      aria-labelledby={titleId}
      className={styles.field}
      onBlur={({ currentTarget, relatedTarget }) => !currentTarget.contains(relatedTarget) && afterPress(add)}
    >
      <div>
        <Text as="div" size="sm" bold id={titleId}>
          Redirect URI whitelist
        </Text>
        <Text as="div" size="sm" className={styles.description}>
          Where can users be redirected after authentication?
        </Text>
      </div>
      {uris.length > 0 ? (
        <ul className={styles.uris}>
          {uris.map((uri) => (
            <li key={uri} className={styles.uri}>
              <Text as="span" className={styles.uri__text}>
                {uri}
              </Text>
              <Button
                kind="plain"
                size="xs"
                icon={Delete}
                aria-label={`Remove ${uri}`}
                disabled={disabled}
                onClick={passFocusOn(() => onChange(uris.filter((other) => other !== uri)))}
              />
            </li>
          ))}
        </ul>
      ) : (
        <div className={styles.empty}>
          <Text as="div" bold>
            No redirect URIs added yet
          </Text>
          <Text as="div" size="sm" className={styles.description}>
            Add at least one redirect URI to create your OAuth client.
          </Text>
        </div>
      )}
      <div className={styles.draft}>
        <Input
          ref={inputRef}
          id="redirect-uri-draft"
          aria-label="Redirect URI"
          inputSize="lg"
          placeholder="https://example.com/oauth/callback"
          maxLength={MAX_LENGTH}
          autoComplete="off"
          spellCheck={false}
          value={draft}
          disabled={disabled || isFull}
          error={problem !== undefined}
          errorMessage={problem}
          onChange={({ target }) => {
            setDraft(target.value);
            // The message was about the previous text, so any edit drops it until the next attempt
            // to add.
            setProblem(undefined);
          }}
          onKeyDown={handleKeyDown}
        />
        <Button size="lg" icon={Add} disabled={disabled || isFull || !draft.trim()} onClick={addByButton}>
          Add
        </Button>
      </div>
      {validation.errorMessage && (
        <div role="alert">
          <FieldError>{validation.errorMessage}</FieldError>
        </div>
      )}
    </div>
  );
}
