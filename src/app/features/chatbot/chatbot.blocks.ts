import { BlockTable } from '@app/cms/block/block-table';

export const chatbotBlocks: BlockTable = {
  Funcional: { chatbot: () => import('./chatbot/chatbot.component').then((m) => m.ChatbotComponent) },
};
