/*
 * Edits an image's alternative text beneath a preview of the image. The text stays in local state
 * until the button or the send key passes the trimmed value to `onAlternativeTextChanged`; closing
 * the editor is left to the caller. The button is disabled while the text is blank or equal to the
 * trimmed saved one.
 */
import { useId, useState } from "react";
import { Caption, InlineField, InlineSubmitButton } from "../../elements/InlineField";
import { CheckIcon } from "../../elements/icons/widget-icons";
import { Column } from "../../elements/layout";
import { isSendKey } from "../../elements/TextComposer";
import { WidgetImage } from "../../elements/WidgetImage";
import type { EventProperties } from "../../store/records.types";
import { useLocalize } from "../../store/store-context";
import { FilePlaceholder, PreviewFrame } from "./UploadEntry";

/**
 * The input applies this limit as the customer types, so spaces that `save` trims away later count
 * towards it.
 */
const MAX_LENGTH = 200;

interface AlternativeTextEditorProps extends Pick<EventProperties, "url" | "name" | "alternativeText"> {
  titleId: string;
  onAlternativeTextChanged: (text: string) => void;
}

export function AlternativeTextEditor({
  url,
  name,
  alternativeText = "",
  titleId,
  ...props
}: AlternativeTextEditorProps) {
  const localize = useLocalize();
  const descriptionId = useId();
  // Read on mount only: a later change of the prop does not replace an edit in progress.
  const [text, setText] = useState(alternativeText);
  // Outer spaces are dropped, so " a red car " is saved as "a red car".
  const save = () => props.onAlternativeTextChanged(text.trim());

  return (
    <Column gap={12}>
      <PreviewFrame style={{ height: 160 }}>
        <WidgetImage src={url ?? undefined} alt={alternativeText || name} style={{ objectFit: "contain" }}>
          {({ imageStatus }) => imageStatus === "failed" && <FilePlaceholder />}
        </WidgetImage>
      </PreviewFrame>
      <InlineField>
        <input
          value={text}
          maxLength={MAX_LENGTH}
          placeholder={localize("describe_image")}
          aria-labelledby={titleId}
          aria-describedby={descriptionId}
          onChange={({ target }) => setText(target.value)}
          onKeyDown={(event) => {
            // Other keys keep their normal effect in the input.
            if (!isSendKey(event)) return;
            // The focus returns to the button that opened the editor, which the same key would press.
            event.preventDefault();
            save();
          }}
        />
        <InlineSubmitButton
          aria-label={localize("save_image_alternative_text")}
          disabled={!text.trim() || text === alternativeText.trim()}
          onClick={save}
        >
          <CheckIcon size={18} />
        </InlineSubmitButton>
      </InlineField>
      <Caption id={descriptionId}>{localize("alternative_text_description")}</Caption>
    </Column>
  );
}
