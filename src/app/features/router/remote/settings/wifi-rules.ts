// What the backend takes as name and password. The router itself, asked at home, has rules of its own.

const signsNotInName = /[=><'*àáèéìíòóùú&.,¡!¿?|~$%#€·ªº{};:¬/()[\]@" ]/;
const pictographs = [
  /[\u{10000}-\u{10FFFF}\u2600-\u27BF\u2190-\u21FF\u2934\u2935]/u,
  /[\u23E9-\u23F3\u23F8-\u23FA\u231A\u231B\u2328\u23CF\u25AA\u25AB\u25B6\u25C0\u25FB-\u25FE]/,
  /[\u2B05-\u2B07\u2B1B\u2B1C\u2B50\u2B55\u203C\u2049\u2122\u2139\u00A9\u00AE\u24C2\u3030\u303D\u3297\u3299]/,
  /[#-9]\uFE0F?\u20E3/,
];
const signsNotInPassword = /[=><'&.,¡!¿?|~€·ªº{};:¬/()[\]" À-Ùà-ù]/;

export const isValidName = (name: string): boolean =>
  !!name && ![signsNotInName, ...pictographs].some((forbidden) => forbidden.test(name));

type PasswordFault = 'length' | 'characters' | 'confirmation';

/** The first rule that a new password breaks. */
export function findPasswordFault(password: string, confirmation: string): PasswordFault | undefined {
  if (!/^.{8,63}$/.test(password)) return 'length';
  if (signsNotInPassword.test(password)) return 'characters';
  return password === confirmation ? undefined : 'confirmation';
}
