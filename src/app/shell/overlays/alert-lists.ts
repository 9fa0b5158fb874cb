import { AlertAction, AlertContent, closeCross } from './alert-content';

interface ListAlert {
  title?: string;
  message?: string;
  buttonText?: string;
  options: string[];
  selectedOption?: string;
  okHandler?: AlertAction;
  cancelHandler?: AlertAction;
  cssClass: string;
  /** Marks the main button for the caller, who enables it once the customer has chosen. */
  disabled?: boolean;
  onChoice: (option: string) => void;
}

export function listAlert(alert: ListAlert): AlertContent {
  return {
    title: alert.title,
    message: alert.message,
    cssClass: alert.cssClass,
    buttons: [
      closeCross(alert.cancelHandler),
      {
        text: alert.buttonText,
        cssClass: `buttonTwoFactor ${alert.disabled ? 'disabledBtnOtp' : ''}`,
        handler: alert.okHandler,
      },
    ],
    inputs: alert.options.map((option) => ({
      type: 'radio',
      id: option,
      name: option,
      value: option,
      label: option,
      checked: option === alert.selectedOption,
      handler: () => alert.onChoice(option),
    })),
    look: 'md',
  };
}
