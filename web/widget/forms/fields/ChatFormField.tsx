/*
 * Maps a form field from the store to the component that renders its type. Name, label and
 * required go to each input; options, localize and isCustomFormField only to those that use them.
 */
import type { WidgetFormField } from "../../store/records.types";
import { useLocalize } from "../../store/store-context";
import { MarkdownTemplate } from "../../text/MarkdownTemplate";
import { CheckboxGroupField, RadioGroupField } from "./ChoiceFields";
import { Information } from "./field-parts";
import { PhoneField } from "./PhoneField";
import { SelectField } from "./SelectField";
import { EmailField, TextareaField, TextField } from "./TextFields";
import { ThumbRatingField } from "./ThumbRatingField";

export function ChatFormField({ field, isCustomFormField }: { field: WidgetFormField; isCustomFormField: boolean }) {
  const localize = useLocalize();
  // The information case ignores these props, since it shows text and takes no answer.
  const props = { name: field.name, label: field.label, required: field.required };
  switch (field.type) {
    // The value comes before the label. Only null or undefined falls through, so an empty value
    // shows as empty.
    case "information":
      return (
        <Information>
          <MarkdownTemplate template={field.value ?? field.label ?? ""} preserveLists />
        </Information>
      );
    case "email":
      return <EmailField {...props} />;
    case "phone":
      return <PhoneField {...props} localize={localize} />;
    case "date":
      return <TextField {...props} type="date" />;
    case "textarea":
      return <TextareaField {...props} isCustomFormField={isCustomFormField} />;
    case "radio":
      return <RadioGroupField {...props} options={field.options} isCustomFormField={isCustomFormField} />;
    case "checkbox":
      return <CheckboxGroupField {...props} options={field.options} isCustomFormField={isCustomFormField} />;
    case "select":
      return <SelectField {...props} options={field.options} localize={localize} />;
    case "rating":
      return <ThumbRatingField {...props} />;
    // A type without a case of its own becomes a plain text input. The browser may fill in a name
    // only where serverName is "name", because other text fields can ask for anything.
    default:
      return <TextField {...props} autoComplete={field.serverName === "name" ? "name" : undefined} />;
  }
}
