import { launchSettings } from '#platform/Vars';

const REMOVED = /充值|首充|付款|累充|付费|消费|元|钱|额度|豪冲|购买|购|金额/g;

/** One host's review allows no words about payment. */
export function withoutPaymentWords<T>(text: T): T {
  const { WXGS, isIOS } = launchSettings();
  return (WXGS && isIOS && typeof text === 'string' ? text.replace(REMOVED, '') : text) as T;
}
