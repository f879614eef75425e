/*
 * Loads what the messaging program form needs for one phone number and renders it. The loader
 * keeps only the business profiles that suit the number's form kind, and redirects before
 * rendering if none is left.
 */
import { type LoaderFunctionArgs, redirect, useLoaderData } from "react-router";
import { smsPaths } from "@/foundation/paths/sms-paths";
import { smsBrandQuery, smsBrandsQuery } from "@/services/sms/registration/brands";
import {
  filterSmsBrandsByFormKind,
  getSmsBrandDisplayName,
} from "@/services/sms/registration/sms-registration-context";
import { loadNumberToRegister, readParam } from "../load-number";
import { ProgramRegistration, type ProgramRegistrationProps } from "./ProgramRegistration";

export { SmsRegistrationErrorBoundary as ErrorBoundary } from "../SmsRegistrationErrorBoundary";

export async function loader({ request }: LoaderFunctionArgs): Promise<ProgramRegistrationProps> {
  const { phoneNumberId, registrationContext } = await loadNumberToRegister(request);
  const givenId = readParam(request, "brandId");
  const candidates = givenId ? [await smsBrandQuery.fetch(givenId)] : await smsBrandsQuery.fetch();
  const brands = filterSmsBrandsByFormKind(candidates, registrationContext.formKind);
  const [first, second] = brands;
  // A profile named in the address that doesn't fit leads back to the SMS base page. With none
  // named, the user is sent to create a profile for this number first.
  if (!first) throw redirect(givenId ? smsPaths.base : smsPaths.brandRegistration(phoneNumberId));
  // A profile is preselected only when it is the sole candidate; with two or more the choice
  // starts empty.
  return {
    phoneNumberId,
    formKind: registrationContext.formKind,
    brandId: second ? "" : first.id,
    isBrandLocked: Boolean(givenId),
    brandOptions: brands.map((brand) => ({ key: brand.id, name: getSmsBrandDisplayName(brand) })),
  };
}

export default function ProgramRegistrationRoute() {
  const data: ProgramRegistrationProps = useLoaderData();
  // A changed key remounts the form and discards its answers. The profile counts only while it is
  // locked; otherwise that part is false, so a different preselection alone doesn't reset the
  // form.
  return (
    <ProgramRegistration
      key={[data.phoneNumberId, data.formKind, data.isBrandLocked && data.brandId].join()}
      {...data}
    />
  );
}
