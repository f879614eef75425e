import { useState } from "react";
import { Checkbox } from "../checkbox/Checkbox";

/** The props that give a `FormModal` its "Create another" checkbox. */
export function useCreateAnother(isOffered = true) {
  const [isChecked, setIsChecked] = useState(false);
  return {
    resetAfterSubmit: isOffered && isChecked,
    footerStart: isOffered && (
      <Checkbox checked={isChecked} onChange={({ target }) => setIsChecked(target.checked)}>
        Create another
      </Checkbox>
    ),
  };
}
