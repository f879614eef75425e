/*
 * Binds one markdown text of a form to a rich text editor, either bare or framed by a card. Card
 * and editor bind the same field through `control` and `name`: the editor writes the value, and
 * the card reads it back for its collapsed title. An edit therefore reaches the title through the
 * form state, without props between the two.
 */
import type { FieldValues } from "react-hook-form";
import { markdownToPlainText } from "@/conversation/text/markdown-to-plain-text";
import { type Binding, useBoundField } from "@/design-system/form/bound-fields";
import { RichTextEditor } from "@/design-system/rich-text/RichTextEditor";
import type { IconComponent } from "@/icons/icon-component";
import { TextBlock } from "@/icons/lib/TextBlock";
import { FormFieldElement } from "../form-builder/FormFieldElement";

export function RichTextField<Values extends FieldValues>({
  labelText,
  onFocus,
  ...binding
}: Binding<Values, string> & { labelText: string; onFocus?: () => void }) {
  const { value, onChange, element, validation } = useBoundField<Values, string>(binding);
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it only watches whether its content has focus.
    <div onFocus={onFocus}>
      <RichTextEditor
        multiline
        {...{ labelText, value, onChange }}
        error={validation.errorMessage}
        onBlur={element.onBlur}
      />
    </div>
  );
}

interface TextCardProps<Values extends FieldValues> extends Binding<Values, string> {
  title: string;
  icon?: IconComponent;
  defaultOpen?: boolean;
  collapsible?: boolean;
  onFocus?: () => void;
}

/** A card that holds one text of the widget. */
export function TextCard<Values extends FieldValues>({
  control,
  name,
  icon = TextBlock,
  onFocus,
  ...card
}: TextCardProps<Values>) {
  // A second binding of the field that `RichTextField` binds below. It only reads here, and the
  // validation error goes both to the card and to the editor.
  const { value, validation } = useBoundField<Values, string>({ control, name });
  return (
    <FormFieldElement
      {...card}
      icon={icon}
      collapsedTitle={markdownToPlainText(value).trim()}
      error={validation.errorMessage}
    >
      <RichTextField<Values> {...{ control, name, onFocus }} labelText="Message" />
    </FormFieldElement>
  );
}
