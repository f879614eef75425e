import { redirect } from "react-router";
import { PLAYBOOK } from "@/foundation/paths/location-name";

export const clientLoader = () => redirect(PLAYBOOK);

export default function TemplatesRedirect() {
  return null;
}
