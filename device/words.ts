import { addWords, bringWords, type Texts } from '../base/words.ts'
import english from './en_US.json'

// What all settings say, whichever front end shows them.

addWords(english)
void bringWords(import.meta.glob<Texts>(['./*.json', '!./en_US.json'], { import: 'default' }))
