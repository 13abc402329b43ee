// How pages speak with the game around them: they go to an address of its scheme, and stay where they are.
const AppBridge = {
    send(message, values = {}) {
        location.href = `morvek://${message}?${new URLSearchParams(values)}`;
    },

    // The game remembers which boxes were ticked.
    setConsentToHtml(page, isConsenting) {
        const box = document.querySelector(`.consent input[name="${page}"]`);
        if (box)
            box.checked = isConsenting;
    },
};

document.addEventListener('change', event => {
    if (event.target.matches('.consent input'))
        AppBridge.send(event.target.name, { consent: event.target.checked });
});

// A document shows its box where the game asks for consent, and nowhere else.
document.addEventListener('DOMContentLoaded', () => {
    document.body.classList.toggle('withConsent', location.pathname.endsWith('-consent'));
});

// The end of a paragraph stays together, so that no line is left with a lone word or the last letters of one.
document.addEventListener('DOMContentLoaded', () => {
    const ends = {
        en: /\S*.{13}$/,
        ja: /[^ぁ-ん、。」]+[ぁ-ん、]*。$/, // from the last word that isn't all kana
        'zh-TW': /[「（《]?[^，。、；：？」）》].{5}$/,
    };
    for (const paragraph of document.querySelectorAll('p, li')) {
        const text = paragraph.lastChild;
        const end = text?.data?.match(ends[document.documentElement.lang]);
        if (!end)
            continue;
        const whole = document.createElement('span');
        whole.style.whiteSpace = 'nowrap';
        whole.append(text.splitText(end.index));
        paragraph.append(document.createElement('wbr'), whole); // or the letter before it comes along
    }
});

// Opens the guide at the topic that the game asks for: a chapter, or a paragraph of one.
document.addEventListener('DOMContentLoaded', () => {
    const query = new URLSearchParams(location.search);
    const link = query.get('link') || query.get('tips_key') || '';
    const chapter = document.getElementById(link)?.closest('details');
    if (!chapter)
        return;
    chapter.open = true;
    chapter.classList.add('found');
    chapter.scrollIntoView();
});

// What a touch opens below the edge comes into sight, as far as there is room.
document.addEventListener('click', event => {
    const topic = event.target.closest('summary')?.parentElement;
    requestAnimationFrame(() => topic?.scrollIntoView({ block: 'nearest' })); // open by then
});
