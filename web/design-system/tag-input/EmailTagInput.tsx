/*
 * Presets the tag field for email addresses; callers can change the placeholder but not the
 * validator.
 */
import { isEmailAddress } from "./email-pattern";
import { TagInput, type TagInputProps } from "./TagInput";

export function EmailTagInput({ placeholder = "Enter email", ...others }: Omit<TagInputProps, "validator">) {
  return <TagInput {...others} placeholder={placeholder} validator={isEmailAddress} />;
}
