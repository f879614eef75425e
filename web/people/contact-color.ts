import { getAvatarColor } from "@/design-system/avatar/get-avatar-color";
import type { Customer } from "@/services/agent-chat/customer.types";

/** The avatar colour of a contact, which stays the same when their name changes. */
export const getContactColor = ({ email, id }: Customer) => getAvatarColor(email || id);
