/*
 * Keeps the fields of a sign-up form and sends them until one request is accepted. A submission
 * goes through `send`, stops if the form was accepted before or a check fails, and otherwise posts
 * the fields with numeric ids. A rejected request never reaches `isSent`, so the user can try
 * again.
 */
import { onScopeDispose, reactive, ref } from "vue";
import type { Id } from "@api/operation";
import { useSending } from "@/composables/useSending";
import { addForm } from "@/request/news";
import { checkForm } from "@/services/checkForm";
import { userStore } from "@/store/user";
import { isValidEmail, isValidPhone } from "@/utils/formValidation";
import { findFormType } from "../parts/formTypes";

const mainlandMobile = /^1[3-9]\d{9}$/;

/** The sign-up form of one topic or project. */
export function useSignUp({ type, topicId, projectId }: { type?: Id; topicId?: Id; projectId?: Id }) {
  const formType = findFormType(type);
  const formData = reactive({ name: "", phone: "", email: "", address: "", company: "", region: "", profession: "" });
  const isSent = ref(false);
  const showSuccessPopup = ref(false);
  const { busy, send } = useSending();
  let popupTimer: ReturnType<typeof setTimeout> | undefined;
  // Without this, a popup timer could still fire after its page has gone.
  onScopeDispose(() => clearTimeout(popupTimer));

  // The order matters: the first row that fails is the one reported, so a missing phone is asked
  // for before its format is judged.
  const isValid = ({ name, phone, email } = formData) =>
    checkForm(
      [!name.trim(), "news.pleaseEnterName"],
      [!phone, "order.enterPhoneNumber"],
      [!isValidPhone(userStore().countryCodeValue, phone), "auth.phoneTip"],
      [!mainlandMobile.test(phone), "order.enterValidPhoneNumber"],
      [email !== "" && !isValidEmail(email), "other.validEmail"],
    );

  const submitForm = () =>
    send(async () => {
      if (isSent.value || !isValid()) return;
      const ids = { topicId: Number(topicId) || null, projectId: Number(projectId) || null };
      await addForm({ ...formData, ...ids, status: "pending", type: formType?.typeParam ?? null });
      isSent.value = true;
      popupTimer = setTimeout(() => (showSuccessPopup.value = true), 500);
    });

  return { formType, formData, busy, isSent, showSuccessPopup, submitForm };
}
