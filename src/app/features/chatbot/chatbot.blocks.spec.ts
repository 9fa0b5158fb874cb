import { tryBlocks } from '@testing/trials/try-blocks';
import { chatbotBlocks } from './chatbot.blocks';

// A report only writes a notice into the history, which the customer has read by then.
tryBlocks(chatbotBlocks, { chatbot: { silent: ['report'] } });
