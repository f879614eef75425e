/**
 * Explains that a customer field is gone, and what that means for a published form or a draft.
 */
export function DeletedCustomerFieldTooltip({ isPublished }: { isPublished: boolean }) {
  return (
    <>
      A customer field in this form no longer exists.
      <br />
      {isPublished ? "Teammates can't send it until you remove the field." : "Remove the field to publish the form."}
    </>
  );
}
